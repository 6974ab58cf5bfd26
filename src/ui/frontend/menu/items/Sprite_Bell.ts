import { type TextStyle, textPicture } from '../../../../core/view/textPicture.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import type { Game_Actor } from '../../../../model/Game_Actor.ts'
import { Sprite_ItemIcon } from '../../../notices/Sprite_ItemIcon.ts'

const iconX = 24
const text = { x: 40, width: 36 }
const style: TextStyle = { fontSize: 20, textColor: textInk }

/** How many bells the heroine has. Its left end is its origin, on the middle line. */
export class Sprite_Bell extends Sprite {
  private readonly count: (actor: Game_Actor) => number
  private readonly number = this.addChild(new DrawnSprite())
  private shown = -1

  constructor(category = 'bell', count = (actor: Game_Actor) => actor.bellNum()) {
    super(ImageManager.loadUI('bell_back'))
    this.count = count
    this.anchor.y = 0.5
    const icon = this.addChild(new Sprite_ItemIcon(category))
    icon.anchor.set(0.5)
    icon.x = iconX
    this.number.anchor.y = 0.5
    this.number.x = text.x
    this.update()
  }

  override update(): void {
    super.update()
    const number = this.count($gamePlayer.actor())
    if (number === this.shown) return
    this.shown = number
    this.number.redraw(textPicture(number, text.width, this.height, style))
  }
}

export class Sprite_JoyCoin extends Sprite_Bell {
  constructor() {
    super('joycoin', actor => actor.joyCoinNum())
  }
}

export class Sprite_SkillSt extends Sprite_Bell {
  constructor() {
    super('skillst', actor => actor.skillStrengthNum())
  }
}

export class Sprite_HPSt extends Sprite_Bell {
  constructor() {
    super('hpst', actor => actor.hpStrengthNum())
  }
}
