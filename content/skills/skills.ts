/*
 * Merges the skill tables of the separate families into one table by name, then hands it with the
 * picture frames to `inStep`, whose result is what gets exported. The merge runs while the module
 * loads, so a name used by two families makes the import itself fail. A new family needs both its
 * import and its entry in the merged object.
 */
import { imageFrames } from '../pictures/frames.ts'
import { barrier } from './barrier.ts'
import { blockZozuz } from './blockZozuz.ts'
import { brawlers } from './brawlers.ts'
import { castle } from './castle.ts'
import { dizo } from './dizo.ts'
import { dode } from './dode.ts'
import { dovo } from './dovo.ts'
import { durod } from './durod.ts'
import { firstZozuz } from './firstZozuz.ts'
import { flyers } from './flyers.ts'
import { hazards } from './hazards.ts'
import { heart } from './heart.ts'
import { inStep } from './inStep.ts'
import { laboratory } from './laboratory.ts'
import { marigold } from './marigold.ts'
import { measuringDoll } from './measuringDoll.ts'
import { missiles } from './missiles.ts'
import { nightmare } from './nightmare.ts'
import { otherSelf } from './otherSelf.ts'
import { pond } from './pond.ts'
import { rats } from './rats.ts'
import { seaZozuz } from './seaZozuz.ts'
import { shooters } from './shooters.ts'
import type { Skill, Skills } from './skill.ts'
import { snow } from './snow.ts'
import { suvika } from './suvika.ts'
import { theWall } from './theWall.ts'
import { tobrel } from './tobrel.ts'
import { volmira } from './volmira.ts'
import { wood } from './wood.ts'
import { zozuz } from './zozuz.ts'

/**
 * The keys double as file names in the error message, so each has to match its file.
 */
const written = joined({
  barrier,
  blockZozuz,
  brawlers,
  castle,
  dizo,
  dode,
  suvika,
  dovo,
  durod,
  firstZozuz,
  flyers,
  hazards,
  heart,
  laboratory,
  marigold,
  measuringDoll,
  missiles,
  nightmare,
  otherSelf,
  pond,
  rats,
  seaZozuz,
  shooters,
  snow,
  theWall,
  tobrel,
  volmira,
  wood,
  zozuz,
})

/** Every skill of the game, a file for each figure or family, and all pictures, in step with the skills. */
export const { frames, skills } = inStep(imageFrames, written)

function joined(families: Readonly<Record<string, Skills>>): Skills {
  const found: Record<string, Skill> = {}
  for (const [family, skills] of Object.entries(families))
    for (const [name, skill] of Object.entries(skills)) {
      // Only clashes between families show here: inside one family a repeated key has already
      // replaced the earlier one when its object was built.
      if (found[name]) throw new Error(`skills/${family}.ts: "${name}" is there already`)
      found[name] = skill
    }
  return found
}
