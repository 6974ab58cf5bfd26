import { DialogueScene } from '../ui/dialogue/DialogueScene.ts'

export class Scene_Map extends DialogueScene {}
