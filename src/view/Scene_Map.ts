import { HudScene } from '../ui/hud/HudScene.ts'

export class Scene_Map extends HudScene {}
