/*
 * Opens the routes that begin with 'gohome', apart from the others.
 */
import { openEveryPage } from './open-every-page'

openEveryPage(/^gohome/)
