import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import { type SkillAction, skillActions } from '../../statem/skills/skillActions.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'
import { Game_VoziBombPartner } from './Game_VoziBombPartner.ts'
import { Game_VoziProp, Game_VoziPropPartner } from './Game_VoziProp.ts'
import { Game_VoziSeaBomb, Game_VoziSeaBombPartner } from './Game_VoziSeaBomb.ts'

const sends = (make: (owner: Game_CharacterBase) => Game_CharacterBase): SkillAction => ({
  needs: 0,
  run: owner => $gameMap.createCharacter(make(owner)),
})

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
}

for (const [name, action] of Object.entries(actions)) skillActions.set(name, action)
