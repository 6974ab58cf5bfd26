import { BossRushMap } from '../map/BossRushMap.ts'

export class Game_Map extends BossRushMap {}
