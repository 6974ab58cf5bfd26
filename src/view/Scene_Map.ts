import { GuideScene } from '../ui/guides/GuideScene.ts'

export class Scene_Map extends GuideScene {}
