import { readFile } from 'node:fs/promises'
import { defaultBindings } from '../../src/engine/model/input/bindings.ts'
import { SCREEN_WIDTH_MAX, SCREEN_WIDTH_MIN } from '../../src/engine/model/ports.ts'
import { languages } from '../../src/persist/story/language.ts'

/**
 * One course of play, with and without a picture. Steps count from 1; 0 is before the first. Without a picture nobody
 * reads: texts end by themselves, the first choice is taken, and other maps come without a fade.
 */
export interface PlayScript {
  /** Where to begin; without a map, where a new game does. */
  map?: number
  x?: number
  y?: number
  seed: number
  width: number
  /** Of the pictures; the usual one unless said. */
  language?: string
  steps: number
  /** [step, action, held]: from this step on. */
  keys: [number, string, boolean][]
  /** [step, map script]: before this step. */
  do: [number, string][]
  /** [step, expression]: after this step. */
  look: [number, string][]
  /** After these steps. */
  shots: number[]
  /** [file, step]: after this step. */
  save?: [string, number]
  load?: [string, number]
}

const defaults = { seed: 1, width: 1280, steps: 0, keys: [], do: [], look: [], shots: [] }

const actions = [...new Set([defaultBindings.keyMapper, defaultBindings.uiKeyMapper].flatMap(Object.values))]

const isIn = (least: number, most: number) => (value: unknown) =>
  Number.isInteger(value) && (value as number) >= least && (value as number) <= most
const isStep = isIn(0, Number.MAX_SAFE_INTEGER)
const isAction = (value: unknown) => actions.includes(value as string)
const isText = (value: unknown) => typeof value === 'string'
const isFlag = (value: unknown) => typeof value === 'boolean'
const isNumber = (value: unknown) => typeof value === 'number'
const isRow =
  (...members: ((value: unknown) => boolean)[]) =>
  (value: unknown) =>
    Array.isArray(value) && value.length === members.length && members.every((is, i) => is(value[i]))
const isListOf = (is: (value: unknown) => boolean) => (value: unknown) =>
  Array.isArray(value) && value.every(is)

const forms: Record<keyof PlayScript, { is(value: unknown): boolean; form: string }> = {
  map: { is: isStep, form: 'a map id' },
  x: { is: isNumber, form: 'a tile' },
  y: { is: isNumber, form: 'a tile' },
  seed: { is: isStep, form: 'a whole number' },
  width: {
    is: isIn(SCREEN_WIDTH_MIN, SCREEN_WIDTH_MAX),
    form: `pixels from ${SCREEN_WIDTH_MIN} to ${SCREEN_WIDTH_MAX}`,
  },
  language: {
    is: value => languages.includes(value as string),
    form: `one of ${languages.join(', ')}`,
  },
  steps: { is: isStep, form: 'a number of steps' },
  keys: {
    is: isListOf(isRow(isStep, isAction, isFlag)),
    form: `a list of [step, "action", held], with one of the actions ${actions.join(', ')}`,
  },
  do: { is: isListOf(isRow(isStep, isText)), form: 'a list of [step, "map script"]' },
  look: { is: isListOf(isRow(isStep, isText)), form: 'a list of [step, "expression"]' },
  shots: { is: isListOf(isStep), form: 'a list of steps' },
  save: { is: isRow(isText, isStep), form: '["file", step]' },
  load: { is: isRow(isText, isStep), form: '["file", step]' },
}

export function parsePlayScript(text: string): PlayScript {
  const given = JSON.parse(text) as Record<string, unknown>
  if (typeof given !== 'object' || given === null || Array.isArray(given))
    throw new Error('A play script is a record: { "map": 9, "steps": 60 }')
  for (const [name, value] of Object.entries(given)) {
    const form = Object.hasOwn(forms, name) ? forms[name as keyof PlayScript] : undefined
    if (!form) throw new Error(`A play script has no "${name}"; it has ${Object.keys(forms).join(', ')}`)
    if (!form.is(value)) throw new Error(`"${name}" must be ${form.form}`)
  }
  const script: PlayScript = { ...defaults, ...given }
  script.seed ||= defaults.seed
  script.steps = Math.max(script.steps, ...stepsOf(script))
  return script
}

export async function readPlayScript(file: string | undefined): Promise<PlayScript> {
  if (!file) throw new Error('Which play script? A JSON file, as the README shows')
  const text = await readFile(file, 'utf8')
  try {
    return parsePlayScript(text)
  } catch (error) {
    throw new Error(`${file}: ${(error as Error).message}`, { cause: error })
  }
}

/** Every step at which something is asked, in order. */
export function stepsOf(script: PlayScript): number[] {
  const rows = [...script.keys, ...script.do, ...script.look]
  const files = [script.save, script.load].flatMap(row => (row ? [row[1]] : []))
  return [...new Set([...rows.map(([step]) => step), ...script.shots, ...files])].sort((a, b) => a - b)
}
