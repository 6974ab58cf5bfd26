/*
 * Adds nothing to WipedPicture; state and behaviour are inherited unchanged.
 */
import { WipedPicture } from '../visuals/WipedPicture.ts'

export class Game_Picture extends WipedPicture {}
