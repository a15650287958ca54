/*
 * Opens the routes that begin with 'core', apart from the others.
 */
import { openEveryPage } from './open-every-page'

openEveryPage(/^core/)
