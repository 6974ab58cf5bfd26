import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

/** Both fonts come from packages under the SIL Open Font License. */
const packageFolder = (name: string) =>
  dirname(createRequire(import.meta.url).resolve(`@fontsource/${name}/package.json`))

const warmHand = packageFolder('lxgw-wenkai')
const roundDigits = packageFolder('fredoka')

/** Latin, Greek, Cyrillic, simplified and traditional Chinese, Japanese. */
export const mainFont = join(warmHand, 'files/lxgw-wenkai-latin-500-normal.woff2')
/** The same hand with a broad brush, for drawn titles. */
export const brushFont = join(warmHand, 'files/lxgw-wenkai-latin-700-normal.woff2')
export const numberFont = join(roundDigits, 'files/fredoka-latin-700-normal.woff2')
export const licences = {
  main: join(warmHand, 'LICENSE'),
  number: join(roundDigits, 'LICENSE'),
}
