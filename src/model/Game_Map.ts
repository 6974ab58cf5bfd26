import { MapSetup } from '../engine/model/map/MapSetup.ts'

export class Game_Map extends MapSetup {}
