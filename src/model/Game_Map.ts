import { MapCamera } from '../physics/camera/MapCamera.ts'

export class Game_Map extends MapCamera {}
