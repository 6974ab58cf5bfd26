import { CharacterSprite } from '../engine/view/map/CharacterSprite.ts'

export class Sprite_Character extends CharacterSprite {}
