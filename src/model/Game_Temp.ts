import { AutoSaveRequests } from '../persist/saves/AutoSaveRequests.ts'

export class Game_Temp extends AutoSaveRequests {}
