/** `npm run -s shot -- play.json DIR`: plays a script in a page and writes a PNG for each step under "shots". */
import { mkdir } from 'node:fs/promises'
import { join } from 'node:path'
import { buildContent } from '../content/build.ts'
import { closePages } from './lib/page.ts'
import { PageGame } from './play/PageGame.ts'
import { readPlayScript } from './play/PlayScript.ts'
import { play } from './play/play.ts'
import { runTool } from './play/runTool.ts'

await runTool(async ([file, folder = 'build/shots']) => {
  const script = await readPlayScript(file)
  await buildContent({ report: console.error })
  await mkdir(folder, { recursive: true })
  try {
    const game = await PageGame.begin(script)
    await play(script, game, {
      onLook: look => console.log(JSON.stringify(look)),
      onShot: step => game.picture(join(folder, `${step}.png`)),
    })
  } finally {
    await closePages()
  }
})
