/*
 * The condition holds for folder names besides these three.
 */
import { openEveryPage } from './open-every-page'

openEveryPage((folder) => !['core', 'plugin', 'gohome'].includes(folder))
