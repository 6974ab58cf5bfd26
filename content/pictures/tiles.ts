/**
 * Where every tile stands in a region's tile set. The map writer lays maps with these names, the painters draw to
 * them, so a place in the picture is decided here alone. Ids are local: add the tile set's `firstgid`.
 */
export const tileSize = 48
/** 20 columns are 960 pixels: a strip for a far layer fills whole rows. */
export const columns = 20

/** A rectangle of tiles that belong together: its first id, and its size in tiles. */
export interface Stamp {
  id: number
  width: number
  height: number
}

/** Sides on which ground goes on; add them up for `ground`. */
export const side = { up: 1, right: 2, down: 4, left: 8 } as const

/** What all regions have: solid ground, slopes, planks. Name, width, height in tiles. */
const terrain = [
  // sixteen neighbour cases, id = mask of `side`
  ['ground', 16, 1],
  // same as masks 14 (flat top) and 15 (inside), other spots and tufts
  ['groundTops', 4, 1],
  ['groundInsides', 8, 1],
  // rising to the right, one tile up over two; then falling
  ['slopeUpLow', 1, 1],
  ['slopeUpHigh', 1, 1],
  ['slopeDownHigh', 1, 1],
  ['slopeDownLow', 1, 1],
  // one tile up over one
  ['steepUp', 1, 1],
  ['steepDown', 1, 1],
  // ground right below the low tile of a slope: the grass's edge reaches down into it
  ['underSlopeUp', 1, 1],
  ['underSlopeDown', 1, 1],
  ['underSteepUp', 1, 1],
  ['underSteepDown', 1, 1],
  // lower half of a tile (a low step), upper half (the ceiling of a crawl tunnel)
  ['halfLower', 1, 1],
  ['halfUpper', 1, 1],
  // kerbs: 10 and 30 pixels high on the map
  ['kerbLow', 1, 1],
  ['kerbHigh', 1, 1],
  // a slab whose top looks cracked, and ground with one tuft missing: a wall that isn't one
  ['cracked', 1, 1],
  ['fake', 1, 1],
  // one-way floors
  ['plankLeft', 1, 1],
  ['plank', 1, 1],
  ['plankRight', 1, 1],
  ['plankSingle', 1, 1],
  ['ledgeLeft', 1, 1],
  ['ledge', 1, 1],
  ['ledgeRight', 1, 1],
  ['post', 1, 1],
  ['brace', 1, 1],
  ['rope', 1, 1],
  ['chain', 1, 1],
  // animated, four frames side by side: use the first tile
  ['waterTop', 4, 1],
  ['water', 4, 1],
  ['waterfall', 4, 1],
  ['thorns', 1, 1],
  ['thornsHanging', 1, 1],
  // dressing that stands on a ground tile (one tile above it)
  ['tufts', 4, 1],
  ['flowers', 4, 1],
  ['pebbles', 2, 1],
  ['hanging', 3, 1],
] as const

/** Layers that the eye looks through: the sky covers the widest screen, strips repeat every 20 tiles. */
const depths = [
  ['sky', 20, 8],
  ['skyNight', 20, 8],
  ['far', 20, 6],
  ['near', 20, 5],
] as const

const purrow = [
  ...terrain,
  // house fronts for backdrops: plaster, beams, openings; all one tile unless said
  ['wall', 4, 1],
  ['wallLeft', 1, 1],
  ['wallRight', 1, 1],
  ['wallTop', 1, 1],
  ['wallBase', 1, 1],
  ['wallBeam', 1, 1],
  ['windowRound', 1, 1],
  ['windowLit', 1, 1],
  ['windowSquare', 1, 1],
  ['windowCat', 1, 1],
  ['bricks', 4, 1],
  ['roofLeft', 1, 1],
  ['roof', 2, 1],
  ['roofRight', 1, 1],
  ['eavesLeft', 1, 1],
  ['eaves', 1, 1],
  ['eavesRight', 1, 1],
  ['barnWall', 3, 1],
  ['hay', 3, 1],
  ['hedgeLeft', 1, 1],
  ['hedge', 3, 1],
  ['hedgeRight', 1, 1],
  ['fence', 3, 1],
  // things, bottom row on the ground
  ['crate', 1, 1],
  ['barrel', 1, 1],
  ['haystack', 2, 1],
  ['bale', 3, 1],
  ['bench', 2, 1],
  ['sign', 1, 1],
  ['pots', 2, 1],
  ['lamp', 1, 3],
  ['mailbox', 1, 1],
  ['bunting', 4, 1],
  ['washing', 4, 2],
  ['well', 3, 3],
  ['gatepost', 1, 2],
  ['sunflowers', 2, 2],
  ['door', 1, 2],
  ['barnDoor', 2, 2],
  ['cart', 2, 1],
  ['fishRack', 3, 2],
  ['jetty', 3, 1],
  ['stall', 4, 3],
  ['bush', 2, 1],
  ['treeSmall', 3, 4],
  ['tree', 5, 6],
  ['cottage', 7, 6],
  ['house', 6, 8],
  ['barn', 9, 7],
  ['bellTower', 4, 9],
  ['shop', 7, 7],
  ...depths,
  ['inn', 7, 8],
  ['narrowHouse', 5, 8],
  ['noticeBoard', 3, 2],
  ['peepBox', 2, 2],
  ['statue', 2, 2],
  ['innSign', 1, 1],
  ['lanterns', 4, 1],
  ['paving', 4, 1],
  ['goods', 3, 1],
  ['sideDoor', 1, 2],
  ['shopSign', 1, 1],
  // who and what lies below the town
  ['moleParlour', 4, 2],
  ['wormBed', 5, 1],
  ['countedSheep', 7, 2],
  ['ringersCellar', 5, 3],
  ['doughCellar', 5, 2],
  ['shopCellar', 5, 2],
  ['scarfCellar', 6, 2],
  ['carrotTug', 4, 2],
  ['movingAnts', 5, 1],
  ['deepEarth', 20, 1],
  ['nestedFish', 4, 1],
  ['bulbs', 3, 1],
  ['treeRoots', 4, 2],
  ['lostBoot', 1, 1],
  ['lostClock', 1, 1],
  ['lostGlasses', 1, 1],
  ['lostWheel', 1, 1],
  ['lostTeapot', 1, 1],
  ['bedtimeStory', 5, 2],
  ['drippingPipe', 3, 2],
  ['drip', 8, 1],
  ['candleLight', 3, 3],
  // behind the fronts of houses
  ['ringersLoft', 4, 2],
  ['innAttic', 5, 2],
  ['looseShingles', 1, 1],
  ['dugOut', 1, 1],
] as const

const wood = [
  ...terrain,
  ['fern', 2, 1],
  ['berries', 2, 1],
  ['log', 3, 1],
  ['stump', 2, 1],
  ['toadstools', 2, 1],
  ['boulder', 2, 1],
  ['toadstoolTall', 2, 2],
  ['hookWeed', 2, 2],
  ['woodSign', 2, 2],
  ['canopy', 20, 4],
  ['leaningTree', 6, 8],
  ['leaningTreeSmall', 4, 6],
  ['pillarTree', 3, 10],
  ['canopyLeft', 1, 4],
  ['canopyRight', 1, 4],
  ['gate', 7, 8],
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['far', 20, 10],
  ['near', 20, 10],
  ['oldTree', 9, 7],
  ['cutlery', 1, 7],
  ['camp', 4, 3],
  ['glowcaps', 2, 1],
  ['beams', 12, 10],
  ['canopyShort', 8, 4],
  ['burrow', 2, 1],
  ['buriedRoots', 4, 1],
  ['leafLid', 4, 1],
  ['treetops', 4, 2],
  ['vines', 2, 10],
] as const

const pond = [
  ...terrain,
  ['rock', 4, 1],
  ['shell', 1, 1],
  ['starfish', 1, 1],
  ['coral', 2, 2],
  ['reeds', 2, 3],
  ['weed', 1, 2],
  ['weedTall', 1, 4],
  ['lilyPad', 2, 1],
  ['lily', 2, 1],
  ['bubbles', 1, 2],
  ['bottle', 1, 1],
  ['anchor', 2, 2],
  ['pillar', 2, 7],
  ['pillarBroken', 2, 4],
  ['arch', 6, 6],
  ['wreck', 7, 4],
  ['shaft', 4, 8],
  ...depths,
] as const

const well = [
  ...terrain,
  // rim stones for ground that is open only across this corner
  ['cornerUpRight', 1, 1],
  ['cornerDownRight', 1, 1],
  ['cornerDownLeft', 1, 1],
  ['cornerUpLeft', 1, 1],
  ['mushrooms', 4, 1],
  ['mushroomTall', 2, 2],
  ['lantern', 1, 2],
  ['signRight', 2, 2],
  ['signUp', 1, 2],
  ['roots', 3, 1],
  ['rootsLong', 3, 4],
  ['drip', 8, 1],
  ['fishbone', 2, 1],
  ['spoon', 2, 1],
  // lost things, each a little smaller than its tiles: they turn
  ['bucket', 2, 2],
  ['teacup', 2, 2],
  ['boot', 2, 2],
  ['boat', 2, 2],
  ['umbrella', 2, 2],
  ['coins', 2, 2],
  ['sock', 2, 2],
  ['drops', 2, 2],
  ['alcove', 3, 3],
  ['alcoveTeapot', 3, 3],
  ['eyes', 1, 1],
  ['motes', 5, 8],
  ['glow', 5, 5],
  ['glowWarm', 5, 5],
  ['beams', 12, 14],
  ['shaft', 20, 17],
] as const

const parlour = [
  ...terrain,
  ['wall', 20, 8],
  ['prop', 3, 8],
  ['stove', 4, 8],
  ['door', 3, 4],
  ['heap', 7, 4],
  ['tower', 2, 4],
  ['cushionRose', 2, 1],
  ['cushionTeal', 2, 1],
  ['cushionGold', 2, 1],
  ['keyRack', 4, 2],
  ['portrait', 2, 2],
  ['portraitWide', 3, 2],
  ['tally', 3, 2],
  ['lantern', 1, 3],
  ['ledger', 3, 2],
  ['rug', 10, 1],
  ['front', 5, 2],
  ['glow', 8, 8],
] as const

const baths = [
  ...terrain,
  ['wall', 20, 9],
  ['wallNight', 20, 9],
  ['boiler', 5, 7],
  ['door', 3, 4],
  ['gauge', 2, 2],
  ['prices', 3, 3],
  ['lamp', 1, 2],
  ['mat', 4, 1],
  ['steam', 6, 2],
  ['glow', 8, 8],
] as const

const fair = [
  ...terrain,
  // the widest and highest sky: a game is seen from farther off
  ['dusk', 20, 16],
  ['tents', 20, 7],
  // the shaft that cushions fall down: a quilt behind it, a bed below it
  ['quilt', 2, 1],
  ['quiltTurned', 2, 1],
  ['poleLeft', 1, 1],
  ['poleRight', 1, 1],
  ['awning', 12, 2],
  ['mattress', 10, 1],
  ['nextBox', 6, 5],
  ['tent', 6, 7],
  // the race
  ['hurdle', 1, 1],
  ['banner', 5, 5],
] as const

const mine = [
  ...terrain,
  // lanterns: from the ceiling, from the floor, in a basket, and still in the rock
  ['vine', 2, 3],
  ['vineLong', 3, 4],
  ['bush', 2, 2],
  ['basket', 2, 1],
  ['seam', 4, 2],
  ['frame', 6, 4],
  ['frameLow', 5, 3],
  ['ladder', 1, 4],
  ['cushionSign', 2, 2],
  ['shifts', 3, 2],
  ['helmets', 3, 1],
  ['pick', 1, 1],
  ['rails', 1, 1],
  ['doormat', 2, 1],
  ['glow', 6, 6],
  ['sky', 20, 9],
  ['far', 20, 12],
  ['near', 20, 12],
] as const

const clouds = [
  ...terrain,
  ['chimney', 2, 5],
  ['elbow', 2, 2],
  ['towels', 5, 2],
  ['railing', 1, 1],
  ['gate', 4, 4],
  ['duck', 1, 1],
  ['stairSign', 2, 2],
  ['rung', 1, 1],
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  // a tall place: one looks down on what one has climbed away from
  ['far', 20, 14],
  ['near', 20, 18],
  // in the clouds, and below them
  ['withTowel', 2, 2],
  ['withFoam', 2, 2],
  ['duct', 2, 4],
  ['face', 3, 3],
  ['shower', 2, 2],
  // in the trees below
  ['wetNest', 3, 2],
  ['squirrelsBath', 3, 2],
] as const

const snow = [
  ...terrain,
  ['fir', 3, 4],
  ['firTall', 3, 6],
  ['refuge', 9, 5],
  ['parlourFront', 5, 5],
  ['backDoor', 2, 3],
  ['sledge', 2, 1],
  ['spoon', 2, 3],
  ['iceSign', 2, 2],
  ['cellar', 2, 1],
  ['glow', 6, 6],
  ['cave', 17, 5],
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['far', 20, 13],
  ['near', 20, 16],
] as const

const beach = [
  ...terrain,
  ['sea', 20, 10],
  ['net', 1, 3],
  ['parasol', 3, 4],
  ['towelRose', 2, 1],
  ['towelTeal', 2, 1],
  ['castle', 2, 2],
  ['bench', 3, 1],
  ['fansOfTobrel', 5, 2],
  ['fansOfZozuz', 5, 2],
  ['umpire', 2, 4],
  ['uncleAbove', 2, 1],
  // further down
  ['groundWater', 20, 2],
  ['shellShop', 5, 2],
  ['landedShip', 6, 2],
  ['clamBed', 3, 1],
  ['forgottenUncle', 2, 3],
] as const

const pantry = [
  ...terrain,
  // what stands on a shelf, with room for a door in the middle
  ['jars', 9, 2],
  ['tins', 9, 2],
  ['pickles', 9, 2],
  ['backboard', 20, 3],
  // a hole, a window to the yard, and what hangs under a board
  ['shaft', 2, 3],
  ['window', 3, 2],
  ['sausages', 3, 1],
  ['ladder', 1, 2],
] as const

const hall = [
  ...terrain,
  ['wall', 20, 8],
  ['lights', 20, 1],
  ['niche', 2, 4],
  ['gong', 2, 3],
  ['wardrobe', 2, 3],
  ['board', 4, 2],
  ['orchestra', 6, 2],
  ['trapDoor', 4, 2],
  ['props', 5, 2],
  ['dressingRoom', 5, 2],
  ['tickets', 4, 2],
] as const

const oldTown = [
  ...terrain,
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['far', 20, 9],
  ['near', 20, 10],
  // houses on the other side of the street, and what is on the walls of this side
  ['frontTall', 5, 9],
  ['frontWide', 7, 7],
  ['window', 2, 2],
  ['windowLit', 2, 2],
  ['door', 2, 3],
  ['shingles', 4, 1],
  ['lamp', 2, 4],
  ['streetSign', 2, 2],
  ['chapel', 9, 9],
  ['pulpit', 2, 2],
  ['pew', 3, 1],
  ['gate', 5, 7],
  ['vault', 4, 2],
  ['caps', 4, 1],
  ['milk', 2, 1],
  ['glow', 6, 6],
  // the town wall, and who keeps an eye on whom
  ['rampart', 10, 9],
  ['sentry', 2, 3],
  ['watchers', 1, 1],
] as const

const classroom = [
  ...terrain,
  // two rooms, one above the other; the podium hides the lower one
  ['hallWall', 20, 11],
  ['schoolWall', 20, 9],
  ['podium', 20, 3],
  ['door', 2, 4],
  ['throne', 4, 5],
  ['candles', 2, 4],
  ['books', 3, 1],
  ['desk', 3, 2],
  ['globe', 2, 3],
  ['glow', 8, 8],
  ['hallSky', 6, 8],
] as const
const tower = [
  ...terrain,
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['roofs', 20, 13],
  // all rooms at once, as one sees them in a doll's house; windows are holes
  ['rooms', 20, 36],
  ['door', 1, 2],
  ['gate', 2, 3],
  ['rope', 1, 4],
  ['globe', 1, 1],
  ['satchel', 1, 1],
  ['candles', 1, 1],
  ['sconce', 1, 1],
  ['beam', 1, 12],
  ['battlement', 2, 1],
] as const

const garden = [
  ...terrain,
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['far', 20, 9],
  ['near', 20, 8],
  // each the same from both sides, and some from below
  ['cat', 2, 3],
  ['catHanging', 2, 3],
  ['ball', 1, 2],
  ['ballHanging', 1, 2],
  ['arch', 3, 3],
  ['bed', 3, 2],
  ['fountain', 4, 4],
  ['gate', 2, 3],
  ['lantern', 1, 2],
  ['lanternHanging', 1, 2],
  ['sign', 1, 1],
  ['urn', 1, 1],
  ['sundial', 1, 1],
  // asleep in the hedges; and a gap, with what falls into it
  ['napOfBear', 3, 2],
  ['napOfCat', 3, 2],
  ['napOfGardener', 3, 2],
  ['chasm', 8, 5],
  ['lostPillow', 1, 1],
  // clipped into them
  ['clippedMoon', 3, 3],
  ['clippedSheep', 4, 2],
] as const

/** The measuring room, with its floor. */
const measuringRoom = [...terrain, ['room', 20, 10]] as const

const barrier = [
  ...terrain,
  ['sky', 20, 9],
  ['skyNight', 20, 9],
  ['far', 20, 12],
  ['near', 20, 13],
  ['tent', 6, 4],
  ['kettle', 2, 2],
  ['starRope', 1, 8],
  ['door', 4, 5],
  ['sign', 2, 2],
  ['books', 2, 1],
  ['booksTall', 2, 2],
  ['needle', 1, 5],
  ['spool', 2, 2],
  ['lantern', 1, 2],
  ['pages', 3, 1],
  ['cushions', 3, 1],
  ['glow', 6, 6],
  // printed on the pages below
  ['printedBells', 12, 2],
  ['printedRabbit', 8, 2],
  // drawn in its margin
  ['joust', 7, 3],
  ['initial', 4, 4],
  ['scribe', 4, 3],
  ['procession', 8, 3],
  ['corrected', 6, 2],
  ['blot', 3, 2],
  ['vine', 4, 1],
  // over the camp
  ['stitchedRabbit', 4, 4],
  ['paperMoon', 3, 4],
  ['dryingLine', 16, 3],
  ['hungCups', 3, 1],
  ['starFisher', 4, 3],
] as const

/** The walls behind three doors, and before them. */
const bedrooms = [...terrain, ['bedroom', 20, 12], ['landing', 20, 13]] as const

/** The witch's bedside. */
const bedside = [...terrain, ['bedside', 20, 11]] as const

/** The tailor's wall; and what she unpicks: in two colours, each on the same page. */
const sewing = [
  ...terrain,
  ['workroom', 20, 11],
  ['page', 20, 3],
  ['house', 20, 12],
  ['roofs', 20, 8],
  ['chains', 20, 7],
  ['tea', 20, 5],
] as const

const mirror = [...terrain, ['room', 20, 9], ['glass', 20, 1]] as const

const laboratory = [
  ...terrain,
  // behind its windows; and both storeys from wall to wall, in two halves
  ['hall', 20, 12],
  ['roomsLeft', 20, 11],
  ['roomsRight', 20, 11],
  ['bed', 3, 2],
  ['backDoor', 2, 3],
  ['measuringDoor', 2, 3],
  ['pod', 2, 3],
  ['desk', 3, 2],
  ['scales', 2, 2],
  ['tank', 2, 3],
  ['trolley', 2, 1],
  ['plant', 1, 2],
  ['lamp', 2, 1],
  ['note', 1, 2],
  ['bucket', 1, 1],
] as const
const iceParlour = [
  ...terrain,
  ['wall', 20, 11],
  ['floor', 20, 1],
  ['door', 2, 3],
  ['glow', 8, 8],
  ['candyStick', 1, 7],
] as const

type Entries = readonly (readonly [string, number, number])[]
type Names<T extends Entries> = T[number][0]

/** Shelves from the top, each as high as its tallest stamp; the order of the list is the order in the picture. */
function shelve<T extends Entries>(entries: T): { tiles: Record<Names<T>, Stamp>; rows: number } {
  const tiles: Record<string, Stamp> = {}
  let left = 0
  let top = 0
  let height = 0
  for (const [name, width, tall] of entries) {
    if (left + width > columns) {
      top += height
      left = height = 0
    }
    tiles[name] = { id: top * columns + left, width, height: tall }
    left += width
    height = Math.max(height, tall)
  }
  return { tiles: tiles as Record<Names<T>, Stamp>, rows: top + height }
}

/** Picture and file are "img/tilesets/" + name + ".png" and ".tsx". */
export const tileSets = {
  purrow: { name: 'purrow', region: 1, ...shelve(purrow) },
  wood: { name: 'wood', region: 2, ...shelve(wood) },
  pond: { name: 'pond', region: 3, ...shelve(pond) },
  well: { name: 'well', region: 4, ...shelve(well) },
  parlour: { name: 'parlour', region: 4, ...shelve(parlour) },
  fair: { name: 'fair', region: 1, ...shelve(fair) },
  mine: { name: 'mine', region: 4, ...shelve(mine) },
  clouds: { name: 'clouds', region: 5, ...shelve(clouds) },
  snow: { name: 'snow', region: 10, ...shelve(snow) },
  baths: { name: 'baths', region: 5, ...shelve(baths) },
  beach: { name: 'beach', region: 1, ...shelve(beach) },
  pantry: { name: 'pantry', region: 1, ...shelve(pantry) },
  hall: { name: 'hall', region: 90, ...shelve(hall) },
  tower: { name: 'tower', region: 7, ...shelve(tower) },
  garden: { name: 'garden', region: 8, ...shelve(garden) },
  measuringRoom: { name: 'measuringRoom', region: 9, ...shelve(measuringRoom) },
  mirror: { name: 'mirror', region: 8, ...shelve(mirror) },
  barrier: { name: 'barrier', region: 11, ...shelve(barrier) },
  bedrooms: { name: 'bedrooms', region: 11, ...shelve(bedrooms) },
  bedside: { name: 'bedside', region: 11, ...shelve(bedside) },
  sewing: { name: 'sewing', region: 11, ...shelve(sewing) },
  oldTown: { name: 'oldTown', region: 6, ...shelve(oldTown) },
  iceParlour: { name: 'iceParlour', region: 10, ...shelve(iceParlour) },
  classroom: { name: 'classroom', region: 7, ...shelve(classroom) },
  laboratory: { name: 'laboratory', region: 9, ...shelve(laboratory) },
} as const

export type TileSet = (typeof tileSets)[keyof typeof tileSets]

/** The id at a place inside a stamp. */
export const tileOf = (stamp: Stamp, x = 0, y = 0): number => stamp.id + y * columns + x

/** All ids of a stamp, row by row. */
export const stampRows = (stamp: Stamp): number[][] =>
  Array.from({ length: stamp.height }, (_, y) =>
    Array.from({ length: stamp.width }, (_, x) => tileOf(stamp, x, y)),
  )

/** Ground for a neighbour mask; flat tops and insides vary with the place, the same way each time. */
export function groundTile(set: TileSet, mask: number, x: number, y: number): number {
  const chance = Math.abs(Math.imul(x * 73856093 + y * 19349663 + 7, 2654435761) >> 8)
  const { ground, groundTops, groundInsides } = set.tiles
  if (mask === 14) return groundTops.id + (chance % groundTops.width)
  if (mask === 15) return groundInsides.id + (chance % groundInsides.width)
  return ground.id + mask
}
