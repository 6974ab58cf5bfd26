import type { Task } from '../task.ts'
import { creatureFiles } from './creatures.ts'
import type { Figure } from './figures/body.ts'
import type { RoleName } from './figures/cast.ts'

// painters load only where they run: listing the tasks stays quick

const figures = ['pictures/kit', 'pictures/figures']

const figure = (name: RoleName, painter: () => Promise<Figure>): Task => ({
  name,
  sources: figures,
  async run(out) {
    const { drawRole } = await import('./figures/draw.ts')
    return drawRole(out, name, await painter())
  },
})

const tileSet = (name: 'purrow' | 'pond' | 'well'): Task => ({
  name: `${name} tiles`,
  sources: ['pictures/kit', 'pictures/tiles.ts', 'pictures/tilesets'],
  async run(out) {
    const { drawTileSet } = await import('./tilesets/draw.ts')
    const { tileSets } = await import('./tiles.ts')
    const painters = {
      purrow: async () => (await import('./tilesets/purrow.ts')).purrowPainters,
      pond: async () => (await import('./tilesets/pond.ts')).pondPainters,
      well: async () => (await import('./tilesets/well.ts')).wellPainters,
    }
    return drawTileSet(out, tileSets[name], await painters[name]())
  },
})

export const tasks: Task[] = [
  figure('tobrel', async () => (await import('./figures/tobrel.ts')).tobrel),
  figure('zozuz', async () => (await import('./figures/zozuz.ts')).zozuz),
  {
    name: 'neighbours',
    sources: figures,
    async run(out) {
      const { drawRole } = await import('./figures/draw.ts')
      const { neighbours } = await import('./figures/neighbours.ts')
      const names = Object.keys(neighbours) as (keyof typeof neighbours)[]
      const files = await Promise.all(names.map(name => drawRole(out, name, neighbours[name])))
      return files.flat()
    },
  },
  ...creatureFiles.map(
    (file): Task => ({
      name: `creatures/${file}`,
      sources: ['pictures/kit', 'pictures/creatures/kits', `pictures/creatures/${file}.ts`],
      run: async out => (await import('./creatures.ts')).drawCreatures(out, file),
    }),
  ),
  {
    name: 'things',
    sources: figures,
    run: async out => (await import('./figures/thingPainters.ts')).drawThings(out),
  },
  {
    name: 'shots',
    sources: ['pictures/kit', 'pictures/shots.ts', 'pictures/shots'],
    run: async out => (await import('./shots.ts')).drawShots(out),
  },
  {
    name: 'interface',
    sources: ['pictures/kit', 'pictures/ui', 'names/pictures.ts'],
    run: async out => (await import('./ui/draw.ts')).drawInterface(out),
  },
  {
    name: 'portraits',
    sources: ['pictures/kit', 'pictures/portraits'],
    run: async out => (await import('./portraits/draw.ts')).drawPortraits(out),
  },
  {
    name: 'title and large pictures',
    sources: [
      'pictures/kit',
      'pictures/figures',
      'pictures/tilesets',
      'pictures/tiles.ts',
      'pictures/ui',
      'pictures/scenes',
      'fonts',
    ],
    run: async out => (await import('./scenes/draw.ts')).drawScenes(out),
  },
  tileSet('purrow'),
  tileSet('pond'),
  tileSet('well'),
]
