import type { Area } from '../hud/areas.ts'
import { NoticeScene } from '../notices/NoticeScene.ts'
import { Sprite_FloatingSoftGuideGroup } from './Sprite_FloatingSoftGuideGroup.ts'
import { Sprite_SoftGuide } from './Sprite_SoftGuide.ts'

/** A map on which the player is taught the keys. */
export class GuideScene extends NoticeScene {
  declare _floatingSoftGuideBar: Sprite_FloatingSoftGuideGroup
  declare _softGuideBar: Sprite_SoftGuide

  override createFloatingSoftGuideBar(): void {
    this._floatingSoftGuideBar = this.addChild(new Sprite_FloatingSoftGuideGroup(() => this.barsInFront()))
  }

  override createSoftGuideBar(): void {
    this._softGuideBar = this.addChild(new Sprite_SoftGuide(() => super.toldAtEdges()))
  }

  override toldAtEdges(): Area[] {
    const tip = this._softGuideBar.isShown() ? [this._softGuideBar.area()] : []
    return [...super.toldAtEdges(), ...tip]
  }
}
