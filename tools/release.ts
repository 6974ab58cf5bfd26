/**
 * `npm run build`: makes the release in `build/release/`, which `npm start` plays and any web server can offer.
 * Whatever `buildSettings` has can be set: `npm run build -- QUENNEL`, `npm run build -- PACK_KEY=0x12345678`.
 */
import { readSettings } from './lib/options.ts'
import { buildRelease, releaseFolder } from './lib/release.ts'

try {
  await buildRelease(readSettings(process.argv.slice(2)))
  console.log(`The release is in ${releaseFolder}`)
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
