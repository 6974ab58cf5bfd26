import { type SkillAction, skillActions } from '../statem/skills/skillActions.ts'
import { butlerActions } from './bosses/butler/actions.ts'
import { countActions } from './bosses/count/actions.ts'
import { dizoActions } from './bosses/dizo/actions.ts'
import { dodeActions } from './bosses/dode/actions.ts'
import { dovoActions } from './bosses/dovo/actions.ts'
import { durodActions } from './bosses/durod/actions.ts'
import { heartActions } from './bosses/heart/actions.ts'
import { marigoldActions } from './bosses/marigold/actions.ts'
import { measuringDollActions } from './bosses/measuringDoll/actions.ts'
import { otherSelfActions } from './bosses/otherSelf/actions.ts'
import { suvikaActions } from './bosses/suvika/actions.ts'
import { wallActions } from './bosses/theWall/actions.ts'
import { volmiraActions } from './bosses/volmira/actions.ts'
import { enemyActions } from './enemies/actions.ts'

/** What enemies and bosses do in their skills, by the names that skills use. */
const actions: Readonly<Record<string, SkillAction>> = {
  ...enemyActions,
  ...durodActions,
  ...heartActions,
  ...otherSelfActions,
  ...butlerActions,
  ...countActions,
  ...dizoActions,
  ...dodeActions,
  ...measuringDollActions,
  ...suvikaActions,
  ...dovoActions,
  ...marigoldActions,
  ...volmiraActions,
  ...wallActions,
}

for (const [name, made] of Object.entries(actions)) skillActions.set(name, made)
