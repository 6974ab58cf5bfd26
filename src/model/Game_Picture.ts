import { PictureState } from '../engine/model/state/PictureState.ts'

export class Game_Picture extends PictureState {}
