/*
 * Takes plugin routes from a to l, in either case.
 */
import { openEveryPage } from './open-every-page'

openEveryPage(/^plugin\/pages\/[a-l]/i)
