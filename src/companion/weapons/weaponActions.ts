import { isHard } from '../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { goOn } from '../../statem/skills/goOn.ts'
import { action, type SkillAction, skillActions } from '../../statem/skills/skillActions.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'
import { Game_VoziBombPartner } from './Game_VoziBombPartner.ts'
import { Game_VoziPan } from './Game_VoziPan.ts'
import { Game_VoziProp, Game_VoziPropPartner } from './Game_VoziProp.ts'
import { Game_VoziSeaBomb, Game_VoziSeaBombPartner } from './Game_VoziSeaBomb.ts'
import { Game_NightMareVoziBomb, Game_NightMareVoziPan, Game_NightMareVoziProp } from './nightmareWeapons.ts'

const sends = (make: (owner: Game_CharacterBase) => Game_CharacterBase): SkillAction =>
  action(0, owner => $gameMap.createCharacter(make(owner)))

const throws = (Bomb: new () => Game_VoziBomb) =>
  sends(owner => {
    const bomb = new Bomb()
    bomb.initBomb(owner)
    return bomb
  })

/** The skills with which Vozi sends out her weapons. */
const actions: Readonly<Record<string, SkillAction>> = {
  vozi_bomb: throws(Game_VoziBomb),
  vozi_sea_bomb: throws(Game_VoziSeaBomb),
  vozi_bomb_partner: throws(Game_VoziBombPartner),
  vozi_sea_bomb_partner: throws(Game_VoziSeaBombPartner),
  vozi_bomb_partner_wall: sends(owner => {
    const bomb = new Game_VoziBombPartner()
    bomb.initBombWall(owner)
    return bomb
  }),
  vozi_prop: sends(owner => {
    const wave = new Game_VoziProp()
    wave.setupOwner(owner)
    return wave
  }),
  vozi_prop_partner: sends(owner => {
    const wave = new Game_VoziPropPartner()
    wave.setInvertMode(owner._invertMode)
    wave.setupOwner(owner)
    return wave
  }),
  vozi_pan_summon: sends(owner => {
    const pan = new Game_VoziPan()
    pan.setupOwner(owner)
    return pan
  }),
  vozi_throw_pan: sends(owner => {
    const pan = new Game_NightMareVoziPan()
    pan.setDirection(owner.direction())
    pan.placeAt(owner.physicsCenterX(), owner.py - owner.hitOffsetT())
    return pan
  }),
  vozi_throw_pan_end_checker: action(0, owner => {
    if (!$gameMap.isAnyConstructorExist(Game_NightMareVoziPan)) goOn(owner, '')
  }),
  vozi_throw_pan_next: action(0, owner => goOn(owner, 'vozi_wait_pan_return')),
  vozi_nightmare_bomb: throws(Game_NightMareVoziBomb),
  vozi_nightmare_prop: action(0, owner => {
    const ways = [[false], [true], ...(isHard() ? [[true, true]] : [])]
    for (const way of ways) {
      const wave = new Game_NightMareVoziProp(...way)
      wave.setupOwner(owner)
      // the heroine's own are safe from everybody
      if (owner.fightState._bodyAttackExtensions.voziMode) wave.lockInvincible()
      $gameMap.createCharacter(wave)
    }
  }),
}

for (const [name, action] of Object.entries(actions)) skillActions.set(name, action)
