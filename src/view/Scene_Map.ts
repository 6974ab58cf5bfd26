import { TouchScene } from '../ui/touch/TouchScene.ts'

export class Scene_Map extends TouchScene {}
