import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'

const sources = join(import.meta.dirname, '..')
const namesIn = (list: string) => list.match(/\w+/g) ?? []

/** Classes with parts: those that their interface names, and those that they are given. */
function classesWithParts(): { name: string; told: string[]; given: string[] }[] {
  const files = readdirSync(sources, { recursive: true, encoding: 'utf8' })
  return files
    .filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap(file => {
      const text = readFileSync(join(sources, file), 'utf8')
      return [...text.matchAll(/^mixIn\(\s*(\w+),([^)]*)\)/gm)].map(([, name, parts]) => {
        const told = new RegExp(`^export interface ${name}\\s+extends ([^{]*)`, 'm').exec(text)?.[1] ?? ''
        const lent = [...text.matchAll(/^lendMembers\([^)]*new (\w+)\(/gm)].map(match => match[1]!)
        return {
          name: name!,
          told: namesIn(told.replace(/Omit<(\w+),[^>]*>/g, '$1')).sort(),
          given: [...namesIn(parts!), ...lent].sort(),
        }
      })
    })
}

// else an operation is only missed when somebody calls it
test('each class is given all the parts that it is said to have', () => {
  const classes = classesWithParts()
  expect(classes.length).toBeGreaterThan(10)
  for (const { name, told, given } of classes) expect(given, name).toEqual(told)
})
