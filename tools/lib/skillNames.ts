/** Finds skills and bullets that code asks for by name and nobody has written. */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'

const skill = /\b(requestBodyAttack|difficultySkillName)\('(\w+)'|\bskill: '(\w+)'/g
/** Its place may be worked out in brackets of its own. */
const bullet = /\bcreateBulletDirectly\((?:[^()']|\((?:[^()']|\([^()']*\))*\))*'(\w+)'/g
const endings = ['', '_easy', '_hard']

interface Names {
  skills: string[]
  bullets: string[]
}

export const namesAskedFor = (source: string): Names => ({
  skills: Array.from(source.matchAll(skill)).flatMap(([, call, name, inTable]) =>
    call === 'difficultySkillName' ? endings.map(ending => name + ending) : [name ?? inTable!],
  ),
  bullets: Array.from(source.matchAll(bullet), ([, name]) => name!),
})

type Written = Record<keyof Names, { has(name: string): boolean }>

/** One line for each file and name. */
export async function unwrittenNames(project: string, written: Written): Promise<string[]> {
  const files = await readdir(join(project, 'src'), { recursive: true })
  const sources = files.filter(name => /(?<!\.test)\.ts$/.test(name) && !name.includes('testing'))
  const faults = await Promise.all(
    sources.map(async name => {
      const { skills, bullets } = namesAskedFor(await readFile(join(project, 'src', name), 'utf8'))
      return [
        ...skills.filter(skill => !written.skills.has(skill)).map(skill => `there is no skill "${skill}"`),
        ...bullets.filter(bullet => !written.bullets.has(bullet)).map(name => `there is no bullet "${name}"`),
      ].map(fault => `src/${name}: ${fault}`)
    }),
  )
  return [...new Set(faults.flat())]
}
