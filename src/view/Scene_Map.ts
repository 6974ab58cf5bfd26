import { NoticeScene } from '../ui/notices/NoticeScene.ts'

export class Scene_Map extends NoticeScene {}
