import { $gameMap, $gameScreen } from '../../../engine/model/game.ts'
import { send } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_SuvikaButterflyBullet, Game_SuvikaFlame, Game_SuvikaLaser, Sweep } from './missiles.ts'

/** What Suvika does in her skills. */
export const suvikaActions: Readonly<Record<string, SkillAction>> = {
  suvika_flame: action(1, (user, [spacing]) => {
    if (!(spacing! >= 1)) {
      user.warn(`flames can't stand ${spacing} pixels apart`)
      return
    }
    const flames = []
    const width = $gameMap.pixelWidth()
    for (let x = user.fightState._bodyAttackParameterA === 0 ? 0 : spacing! / 2; x <= width; x += spacing!) {
      const flame = new Game_SuvikaFlame(user)
      flame.placeAt(x, flame.py)
      flames.push(flame)
    }
    $gameMap.createCharacters(...flames)
  }),
  suvika_flame_se: action(0, () => {
    playNormalSe('Fire2')
    $gameScreen.startShake(2, 20, 30)
  }),
  suvika_butterfly_bullet: action(0, user => {
    const butterfly = new Game_SuvikaButterflyBullet()
    butterfly.setupOwner(user.eventId())
    send(butterfly, user.physicsCenterX(), user.py - user.hitOffsetT())
    playNormalSe('bell3')
  }),
  suvika_dash_se: action(0, user => user.playPlayerRoundSe('suvika_dash')),
  suvika_laser: action(0, user =>
    $gameMap.createCharacters(new Game_SuvikaLaser(true, user), new Game_SuvikaLaser(false, user)),
  ),
  suvika_laser_end_checker: action(0, user => {
    const lasers = $gameMap.madeOf(Game_SuvikaLaser)
    if (lasers.length === 0 || lasers.some(laser => laser.moveState() === Sweep.apart)) goOn(user, '')
  }),
}
