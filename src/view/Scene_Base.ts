import { InformingScene } from '../persist/view/InformingScene.ts'

export class Scene_Base extends InformingScene {}
