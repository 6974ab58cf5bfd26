import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { usualCharacters } from './characters.ts'

test('the font has all that is written in the game', () => {
  const folder = new URL('../world/texts/', import.meta.url)
  const texts = readdirSync(folder).filter(name => name.endsWith('.tsv'))
  const written = new Set(texts.flatMap(name => [...readFileSync(new URL(name, folder), 'utf8')]))
  expect(written.size).toBeGreaterThan(1000)
  const known = usualCharacters()
  expect([...written].filter(letter => letter >= ' ' && !known.has(letter))).toEqual([])
})
