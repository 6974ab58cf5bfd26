import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { command, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import { smallWorld } from '../../tests/browser/smallWorld.ts'
import { allNameFaults, fightNameFaults } from './fileNames.ts'

const map = madeUpMap([
  {
    pages: [page([command(231, 1, 'sea'), command(250, { name: 'splash' }), command(241, { name: 'lake' })])],
  },
])
map.note = '<layer name:fog,maxFrame:2>'

const files: Record<string, string | Buffer> = {
  ...smallWorld([map]),
  'data/pictures.json': '{}',
  'data/resources.json': JSON.stringify([
    'img/pictures/sea.png',
    'img/overlays/fog0.png',
    'fonts/main.woff2',
  ]),
  'src/talk.ts': `
    const plate = ImageManager.loadUI('plate')
    const looks = { standingImage: ';cat' }
    ports.sound.playSe({ name: 'gulp', volume: 90, pitch: 100, pan: 0 })
    const lines = ['STATIC_TEXT_OK', 'STATIC_TEXT_GULP', \`STATIC_TEXT_GAME_CRASH_\${part}\`]`,
}

test('every name without a file or text is told, with the place that asks for it', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'names-'))
  for (const [path, body] of Object.entries(files)) {
    await mkdir(dirname(join(folder, path)), { recursive: true })
    await writeFile(join(folder, path), body)
  }
  // what the code's own tables ask for isn't there either
  const faults = (await allNameFaults(folder, folder)).filter(fault => !fault.startsWith('a workbook'))
  expect(faults.sort()).toEqual([
    'Map002.json: nobody makes audio/bgm/lake.ogg',
    'Map002.json: nobody makes audio/se/splash.ogg',
    'Map002.json: nobody makes img/overlays/fog1.png',
    'src/talk.ts:2: nobody makes img/ui/plate.png',
    'src/talk.ts:3: nobody makes img/characters/;cat.png',
    'src/talk.ts:4: nobody makes audio/se/gulp.ogg or audio/bgm/gulp.ogg or audio/bgs/gulp.ogg or audio/me/gulp.ogg',
    'src/talk.ts:5: ui.tsv has no text "STATIC_TEXT_GULP"',
    'system.json: nobody makes fonts/number.woff2',
  ])
  expect(await fightNameFaults()).toContain('template 1: nobody makes audio/se/woodenonhit.ogg')
  await rm(folder, { recursive: true })
})
