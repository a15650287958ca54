import { openEveryPage } from './open-every-page'

openEveryPage((folder) => folder === 'gohome')
