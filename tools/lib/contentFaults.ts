/** What `npm run check` finds in the workshop, and in names that code has for its files, skills and bullets. */
import { buildContent } from '../../content/build.ts'
import { checkFights } from '../../content/skills/check.ts'
import { skills } from '../../content/skills/skills.ts'
import { allLists, checkWorld } from '../../content/world/check.ts'
import { BulletFrame } from '../../src/combatdata/bullets/BulletFrame.ts'
import { contentFolder } from './build.ts'
import { allNameFaults, fightNameFaults } from './fileNames.ts'
import { allLanguageFaults } from './languages.ts'
import { mapScriptFaults } from './mapScripts.ts'
import { projectFolder } from './project.ts'
import { unwrittenNames } from './skillNames.ts'

/** A wrong letter there would only show when somebody plays that very command. */
export const scriptFaults = (): Promise<string[]> => mapScriptFaults(allLists())

/** What a player would otherwise find: names of nothing, arrivals in mid-air, stories that play differently. */
export async function contentFaults(): Promise<string[]> {
  const { standIns } = await buildContent()
  return [
    ...(await allNameFaults(projectFolder, contentFolder)),
    ...(await fightNameFaults()),
    ...(await allLanguageFaults(contentFolder)),
    ...checkFights(),
    ...(await unwrittenNames(projectFolder, {
      skills: new Set(Object.keys(skills)),
      bullets: BulletFrame.data,
    })),
    ...(await checkWorld(standIns)),
  ]
}
