import { StandingSprite } from '../physics/view/StandingSprite.ts'

export class Sprite_Character extends StandingSprite {}
