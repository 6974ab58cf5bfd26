/**
 * `npm run skill -- normal [more names] [picture.png]`: the skill as the game carries it out, a picture for each look,
 * with its boxes, and below it the ways of whoever leaps and of all bullets.
 */
import { argv, exit } from 'node:process'
import { buildContent } from '../../build.ts'
import { type Item, inLines, writePage } from '../../pictures/page.ts'
import { skills } from '../skills.ts'
import { looks, title, ways } from './items.ts'
import { rehearse } from './rehearsal.ts'
import { loadFigures } from './View.ts'

async function linesOf(name: string): Promise<Item[][]> {
  const rehearsal = await rehearse(name)
  const running = rehearsal.steps.filter(({ skill }) => skill)
  await loadFigures(rehearsal.steps)
  return [[title(name, skills[name]!, rehearsal)], ...inLines(looks(name, running)), ways(rehearsal)]
}

const args = argv.slice(2)
const names = args.filter(name => !name.endsWith('.png'))
const [out = `build/shots/${names[0]}.png`] = args.filter(name => name.endsWith('.png'))
const unknown = names.filter(name => !skills[name])
if (names.length === 0 || unknown.length > 0) {
  console.error(`No skill is called "${unknown[0] ?? ''}": npm run skill -- normal [picture.png]`)
  exit(1)
}
await buildContent()
const lines: Item[][] = []
for (const name of names) lines.push(...(await linesOf(name)))
await writePage(
  out,
  lines.filter(line => line.length > 0),
)
console.log(out)
