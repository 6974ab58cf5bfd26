import { TiledSpriteset } from '../physics/view/TiledSpriteset.ts'

export class Spriteset_Map extends TiledSpriteset {}
