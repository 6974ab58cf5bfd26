import { LivelySprite } from '../visuals/view/LivelySprite.ts'

export class Sprite_Character extends LivelySprite {}
