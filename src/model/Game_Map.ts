import { MapScenery } from '../physics/tiled/MapScenery.ts'

export class Game_Map extends MapScenery {}
