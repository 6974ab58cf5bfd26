import type { Task } from '../task.ts'
import { creatureFiles } from './creatures.ts'
import type { Figure } from './figures/body.ts'
import type { RoleName } from './figures/cast.ts'
import type { tileSets } from './tiles.ts'
import type { StampPainters } from './tilesets/draw.ts'

// painters load only where they run: listing the tasks stays quick

const figure = (name: RoleName, painter: () => Promise<Figure>): Task => ({
  name,
  sources: ['pictures/figures/draw.ts', `pictures/figures/${name}.ts`],
  async run(out) {
    const { drawRole } = await import('./figures/draw.ts')
    return drawRole(out, name, await painter())
  },
})

type TileSetName = keyof typeof tileSets

const tilePainters: Record<TileSetName, () => Promise<StampPainters>> = {
  purrow: async () => (await import('./tilesets/purrow.ts')).purrowPainters,
  wood: async () => (await import('./tilesets/wood.ts')).woodPainters,
  pond: async () => (await import('./tilesets/pond.ts')).pondPainters,
  well: async () => (await import('./tilesets/well.ts')).wellPainters,
  mine: async () => (await import('./tilesets/mine.ts')).minePainters,
  clouds: async () => (await import('./tilesets/clouds.ts')).cloudsPainters,
  baths: async () => (await import('./tilesets/baths.ts')).bathsPainters,
  oldTown: async () => (await import('./tilesets/oldTown.ts')).oldTownPainters,
  snow: async () => (await import('./tilesets/snow.ts')).snowPainters,
  parlour: async () => (await import('./tilesets/parlour.ts')).parlourPainters,
  fair: async () => (await import('./tilesets/fair.ts')).fairPainters,
  beach: async () => (await import('./tilesets/beach.ts')).beachPainters,
  classroom: async () => (await import('./tilesets/classroom.ts')).classroomPainters,
  pantry: async () => (await import('./tilesets/pantry.ts')).pantryPainters,
  hall: async () => (await import('./tilesets/hall.ts')).hallPainters,
  garden: async () => (await import('./tilesets/garden.ts')).gardenPainters,
  iceParlour: async () => (await import('./tilesets/iceParlour.ts')).iceParlourPainters,
  measuringRoom: async () => (await import('./tilesets/measuringRoom.ts')).measuringRoomPainters,
  mirror: async () => (await import('./tilesets/mirror.ts')).mirrorPainters,
  tower: async () => (await import('./tilesets/tower.ts')).towerPainters,
  sewing: async () => (await import('./tilesets/sewing.ts')).sewingPainters,
  bedside: async () => (await import('./tilesets/bedside.ts')).bedsidePainters,
  bedrooms: async () => (await import('./tilesets/bedrooms.ts')).bedroomsPainters,
  barrier: async () => (await import('./tilesets/barrier.ts')).barrierPainters,
  laboratory: async () => (await import('./tilesets/laboratory.ts')).laboratoryPainters,
}

const tileSet = (name: TileSetName): Task => ({
  name: `${name} tiles`,
  sources: ['pictures/tilesets/draw.ts', `pictures/tilesets/${name}.ts`],
  async run(out) {
    const { drawTileSet } = await import('./tilesets/draw.ts')
    const { tileSets } = await import('./tiles.ts')
    return drawTileSet(out, tileSets[name], await tilePainters[name]())
  },
})

const film = (name: 'firstBoard' | 'laterBoard' | 'endings'): Task => ({
  name: `films/${name}`,
  sources: ['pictures/scenes/story/draw.ts'],
  run: async out => (await import('./scenes/story/draw.ts')).drawFilm(out, name),
})

export const tasks: Task[] = [
  {
    name: 'tobrel',
    sources: ['pictures/figures/draw.ts', 'pictures/figures/tobrel.ts'],
    async run(out) {
      const { drawRole } = await import('./figures/draw.ts')
      const { otherSelf, tobrel } = await import('./figures/tobrel.ts')
      return [...(await drawRole(out, 'tobrel', tobrel)), ...(await drawRole(out, 'otherSelf', otherSelf))]
    },
  },
  figure('zozuz', async () => (await import('./figures/zozuz.ts')).zozuz),
  {
    name: 'dizo',
    sources: ['pictures/figures/draw.ts', 'pictures/figures/dizo.ts'],
    async run(out) {
      const { drawRole } = await import('./figures/draw.ts')
      const { dizo, dizoInBadMood } = await import('./figures/dizo.ts')
      return [
        ...(await drawRole(out, 'dizo', dizo)),
        ...(await drawRole(out, 'dizoInBadMood', dizoInBadMood)),
      ]
    },
  },
  figure('dode', async () => (await import('./figures/dode.ts')).dode),
  figure('dovo', async () => (await import('./figures/dovo.ts')).dovo),
  figure('principal', async () => (await import('./figures/principal.ts')).principal),
  figure('suvika', async () => (await import('./figures/suvika.ts')).suvika),
  figure('readingSuvika', async () => (await import('./figures/readingSuvika.ts')).readingSuvika),
  figure('nightmare', async () => (await import('./figures/nightmare.ts')).nightmare),
  {
    name: 'yuro',
    sources: ['pictures/figures/draw.ts', 'pictures/figures/yuro.ts'],
    async run(out) {
      const { drawRole } = await import('./figures/draw.ts')
      const { yuro, yuroOnDunmoth, yuroWithRabbit } = await import('./figures/yuro.ts')
      const files = [
        await drawRole(out, 'yuro', yuro),
        await drawRole(out, 'yuroWithRabbit', yuroWithRabbit),
        await drawRole(out, 'yuroOnDunmoth', yuroOnDunmoth),
      ]
      return files.flat()
    },
  },
  {
    name: 'neighbours',
    sources: ['pictures/figures/draw.ts', 'pictures/figures/neighbours.ts'],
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
      sources: [`pictures/creatures/${file}.ts`],
      run: async out => (await import('./creatures.ts')).drawCreatures(out, file),
    }),
  ),
  {
    name: 'things',
    sources: ['pictures/figures/thingPainters.ts'],
    run: async out => (await import('./figures/thingPainters.ts')).drawThings(out),
  },
  {
    name: 'shots',
    sources: ['pictures/shots.ts'],
    run: async out => (await import('./shots.ts')).drawShots(out),
  },
  {
    name: 'overlays',
    sources: ['pictures/overlays/draw.ts'],
    run: async out => (await import('./overlays/draw.ts')).drawOverlays(out),
  },
  {
    name: 'interface',
    sources: ['pictures/ui/draw.ts'],
    run: async out => (await import('./ui/draw.ts')).drawInterface(out),
  },
  {
    name: 'portraits',
    sources: ['pictures/portraits/draw.ts'],
    run: async out => (await import('./portraits/draw.ts')).drawPortraits(out),
  },
  {
    name: 'title and large pictures',
    sources: ['pictures/scenes/draw.ts'],
    run: async out => (await import('./scenes/draw.ts')).drawScenes(out),
  },
  {
    name: 'guests in other pictures',
    sources: ['pictures/scenes/guests.ts'],
    run: async out => (await import('./scenes/guests.ts')).drawGuests(out),
  },
  film('firstBoard'),
  film('laterBoard'),
  film('endings'),
  {
    name: 'photos of the staff',
    sources: ['pictures/scenes/photos.ts'],
    run: async out => (await import('./scenes/photos.ts')).drawPhotos(out),
  },
  ...(Object.keys(tilePainters) as TileSetName[]).map(tileSet),
]
