/** Lets the compiler read the JavaScript that maps and common events carry as text. */
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import '../../src/model/scriptWords.ts'
import type { CommandList } from '../../content/world/check.ts'
import { wordsOfMapScripts } from '../../src/engine/model/interpreter/mapScripts.ts'
import { capture, commands, projectFolder } from './project.ts'

type ScriptedList = Pick<CommandList, 'place' | 'list'>

const build = join(projectFolder, 'build')
const file = 'scriptsOnMaps.ts'

/** Scripts may use what could be missing: only names and kinds of values count. */
const config = {
  extends: '../../tsconfig.base.json',
  compilerOptions: { strict: false, noUnusedLocals: false, lib: ['es2023'], types: [] },
  files: [file],
}

/** One line for each name, value or bracket that is wrong, with the first place where it stands. */
export async function mapScriptFaults(lists: readonly ScriptedList[]): Promise<string[]> {
  const places = placesOfScripts(lists)
  const faults: string[] = []
  const lines = head().split('\n')
  /** Line of the module -> the script on it. */
  const scripts: string[] = []
  const tell = (script: string, fault: string, line: string) => {
    const [first, ...others] = places.get(script)!
    const also = others.length > 0 ? ` (and ${others.length} more)` : ''
    faults.push(`${first}${also}: ${fault} In: ${line.trim()}`)
  }
  for (const script of places.keys()) {
    const fault = syntaxFault(script)
    if (fault) {
      tell(script, fault, script)
      continue
    }
    lines.push(';(function (this: ScriptSelf) {')
    for (const line of script.split('\n')) scripts[lines.push(line)] = script
    lines.push('})')
  }
  const { status, output } = await compile(lines.join('\n'))
  // without `strict` the game's own files have faults, too, which count for nothing
  const found = Array.from(output.matchAll(/^(\S+)\((\d+),\d+\): error \w+: (.*)$/gm))
  if (status !== 0 && found.length === 0) return [...faults, output]
  for (const [whole, path, line, fault] of found) {
    if (!path!.endsWith(file)) continue
    const script = scripts[Number(line)]
    if (script) tell(script, fault!, lines[Number(line) - 1]!)
    else faults.push(whole)
  }
  return faults
}

/** In a folder of its own, as another check may run beside it. */
async function compile(source: string): Promise<{ status: number; output: string }> {
  await mkdir(build, { recursive: true })
  const folder = await mkdtemp(join(build, 'scripts-'))
  await writeFile(join(folder, file), source)
  await writeFile(join(folder, 'tsconfig.json'), JSON.stringify(config))
  const result = await capture(commands.tsc, ['--pretty', 'false', '-p', folder])
  await rm(folder, { recursive: true })
  return result
}

/** The body of each, and where it stands: many places share one. */
function placesOfScripts(lists: readonly ScriptedList[]): Map<string, string[]> {
  const places = new Map<string, string[]>()
  for (const { place, list } of lists)
    for (const [index, { code, parameters }] of list.entries()) {
      const [text] = parameters
      if (typeof text !== 'string' || (code !== 'script' && code !== 'if')) continue
      const script = code === 'if' ? `return (${text}\n)` : text
      places.set(script, [...(places.get(script) ?? []), `${place}, command ${index + 1}`])
    }
  return places
}

/** The compiler would blame whatever comes after it. */
function syntaxFault(script: string): string | undefined {
  try {
    new Function(`'use strict';\n${script}`)
  } catch (error) {
    return `${(error as Error).message}.`
  }
}

/** Declares what scripts see, and hides the rest of the language from them. */
function head(): string {
  const words = wordsOfMapScripts().map(String)
  const hidden = Object.getOwnPropertyNames(globalThis).filter(
    name => !words.includes(name) && !/^(eval|globalThis)$|\W/.test(name),
  )
  return [
    `import type { ScriptSelf, ScriptWords } from '../../tools/lib/mapScriptWords.ts'`,
    'interface NothingForMaps {}',
    ...words
      .filter(word => !(word in globalThis))
      .map(word => `declare const ${word}: ScriptWords['${word}']`),
    ...hidden.map(name => `declare const ${name}: NothingForMaps`),
  ].join('\n')
}
