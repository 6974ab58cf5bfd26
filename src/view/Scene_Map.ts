import { TransferScene } from '../ui/fades/TransferScene.ts'

export class Scene_Map extends TransferScene {}
