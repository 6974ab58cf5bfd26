/** Before all tests that play in the real world: its files are there, as they are now. */
import { buildContent } from '../../content/build.ts'

export default async function setup(): Promise<void> {
  await buildContent()
}
