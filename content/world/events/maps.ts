import { world } from './map001.ts'
import { pond } from './map003.ts'
import { well } from './map004.ts'
import { square } from './map005.ts'
import { lane } from './map006.ts'
import { wood } from './map007.ts'
import { yard } from './map009.ts'
import { court } from './map010.ts'
import { mine } from './map011.ts'
import { parlour } from './map013.ts'
import { clouds } from './map014.ts'
import { baths } from './map015.ts'
import { street } from './map016.ts'
import { townWall } from './map017.ts'
import { schoolroom } from './map018.ts'
import { mirrorRoom } from './map020.ts'
import { laboratory } from './map021.ts'
import { iceParlour } from './map022.ts'
import { tower } from './map182.ts'
import { garden } from './map196.ts'
import { rematchHall } from './map225.ts'
import { pass } from './map296.ts'
import { beach } from './map299.ts'
import { race } from './map300.ts'
import { measuringRoom } from './map304.ts'
import { larder } from './map325.ts'
import { blocks } from './map326.ts'
import { camp } from './map339.ts'
import { corridor } from './map342.ts'
import { dodesRoom } from './map348.ts'
import { landing } from './map349.ts'
import { sewingRoom } from './map350.ts'
import { tea } from './map353.ts'
import { bedside } from './map358.ts'
import { firstSeam } from './map359.ts'
import { secondSeam } from './map360.ts'
import { thirdSeam } from './map361.ts'
import { testRange } from './map400.ts'
import { ring } from './map401.ts'
import type { MapSource, PlacedMap } from './records.ts'

/** The grid of all places; the only map without a Tiled file. */
export const worldId = 1
export const worldMap: MapSource = world

/** The places one walks through, by number. */
export const places: Record<number, PlacedMap> = {
  3: pond,
  4: well,
  5: square,
  6: lane,
  7: wood,
  9: yard,
  10: court,
  11: mine,
  13: parlour,
  14: clouds,
  15: baths,
  16: street,
  17: townWall,
  18: schoolroom,
  20: mirrorRoom,
  21: laboratory,
  22: iceParlour,
  304: measuringRoom,
  182: tower,
  196: garden,
  225: rematchHall,
  296: pass,
  299: beach,
  300: race,
  325: larder,
  326: blocks,
  339: camp,
  342: corridor,
  348: dodesRoom,
  349: landing,
  350: sewingRoom,
  353: tea,
  359: firstSeam,
  360: secondSeam,
  361: thirdSeam,
  358: bedside,
  400: testRange,
  401: ring,
}
