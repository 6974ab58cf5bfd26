import { FollowingCompanion } from '../companion/FollowingCompanion.ts'

export class Game_Vozi extends FollowingCompanion {}
