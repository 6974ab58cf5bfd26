/** `npm run -s sim -- play.json`: plays a script without a picture and prints a JSON line for each look. */
import { buildContent } from '../content/build.ts'
import { HeadlessGame } from './play/HeadlessGame.ts'
import { readPlayScript } from './play/PlayScript.ts'
import { play } from './play/play.ts'
import { runTool } from './play/runTool.ts'

await runTool(async ([file]) => {
  const script = await readPlayScript(file)
  await buildContent({ report: console.error })
  await play(script, await HeadlessGame.begin(script), { onLook: look => console.log(JSON.stringify(look)) })
})
