import { HitShapesSpriteset } from '../physics/view/HitShapesSpriteset.ts'

export class Spriteset_Map extends HitShapesSpriteset {}
