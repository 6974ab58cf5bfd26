/** Finds skills that code asks for by name and nobody has written. */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'

const asked = /\b(requestBodyAttack|difficultySkillName)\('(\w+)'|\bskill: '(\w+)'/g
const endings = ['', '_easy', '_hard']

export function skillsAskedFor(source: string): string[] {
  return Array.from(source.matchAll(asked)).flatMap(([, call, name, inTable]) =>
    call === 'difficultySkillName' ? endings.map(ending => name + ending) : [name ?? inTable!],
  )
}

export async function unwrittenSkills(project: string, written: ReadonlySet<string>): Promise<string[]> {
  const files = await readdir(join(project, 'src'), { recursive: true })
  const sources = files.filter(name => /(?<!\.test)\.ts$/.test(name) && !name.includes('testing'))
  const found = await Promise.all(
    sources.map(async name => skillsAskedFor(await readFile(join(project, 'src', name), 'utf8'))),
  )
  const missing = [...new Set(found.flat())].filter(name => !written.has(name))
  return missing.length > 0 ? [`code asks for skills that nobody has written yet: ${missing.join(', ')}`] : []
}
