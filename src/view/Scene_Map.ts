import { MapScene } from '../engine/view/scenes/MapScene.ts'

export class Scene_Map extends MapScene {}
