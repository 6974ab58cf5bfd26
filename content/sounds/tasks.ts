import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { backgroundSounds, musicEffects, soundEffects } from '../names/sounds.ts'
import type { Task } from '../task.ts'
import { loopOf, withOverlap } from './kit/loop.ts'
import { albumOf, music, secondVoices, songOf } from './songs.ts'

// what makes sounds loads only where it runs: listing the tasks stays quick

const effectTasks = 8

const song = (name: string, folder = 'bgm'): Task => ({
  name: `music ${name}`,
  sources: ['sounds/kit/band.ts', 'sounds/kit/ogg.ts', `sounds/songs/${albumOf(name)}.ts`],
  async run(out) {
    const { MUSIC_RATE, play } = await import('./kit/band.ts')
    const { writeOgg } = await import('./kit/ogg.ts')
    const sides = play(await songOf(name), name).map(side => withOverlap(side, MUSIC_RATE))
    return [await writeOgg(out, `audio/${folder}/${name}.ogg`, sides, MUSIC_RATE)]
  },
})

/** Every eighth effect. */
const effects = (turn: number): Task => ({
  name: `sound effects ${turn + 1}`,
  sources: ['names/sounds.ts', 'sounds/effects.ts', 'sounds/kit/ogg.ts'],
  async run(out) {
    const { makeEffect } = await import('./effects.ts')
    const { EFFECT_RATE } = await import('./kit/effect.ts')
    const { writeOgg } = await import('./kit/ogg.ts')
    const files: string[] = []
    for (const name of soundEffects.filter((_, index) => index % effectTasks === turn))
      files.push(await writeOgg(out, `audio/se/${name}.ogg`, [makeEffect(name)], EFFECT_RATE))
    return files
  },
})

const backgrounds: Task = {
  name: 'background sounds and jingles',
  sources: ['names/sounds.ts', 'sounds/backgrounds.ts', 'sounds/effects.ts', 'sounds/kit/ogg.ts'],
  async run(out) {
    const { makeBackground } = await import('./backgrounds.ts')
    const { makeMusicEffect } = await import('./effects.ts')
    const { EFFECT_RATE } = await import('./kit/effect.ts')
    const { writeOgg } = await import('./kit/ogg.ts')
    const files: string[] = []
    for (const name of backgroundSounds) {
      const sound = withOverlap(makeBackground(name), EFFECT_RATE)
      files.push(await writeOgg(out, `audio/bgs/${name}.ogg`, [sound], EFFECT_RATE))
    }
    for (const name of musicEffects)
      files.push(await writeOgg(out, `audio/me/${name}.ogg`, [makeMusicEffect(name)], EFFECT_RATE))
    return files
  },
}

/** "bgm/lake" -> where its loop starts and how long it is, in seconds. */
const loops: Task = {
  name: 'music table',
  sources: ['names/sounds.ts', 'sounds/backgrounds.ts', 'sounds/songs'],
  async run(out) {
    const { BACKGROUND_SECONDS } = await import('./backgrounds.ts')
    const { secondsOf } = await import('./kit/score.ts')
    const table: Record<string, object> = {}
    for (const name of music) table[`bgm/${name}`] = loopOf(secondsOf(await songOf(name)))
    for (const name of secondVoices) table[`bgs/${name}`] = loopOf(secondsOf(await songOf(name)))
    for (const name of backgroundSounds) table[`bgs/${name}`] = loopOf(BACKGROUND_SECONDS)
    mkdirSync(join(out, 'audio'), { recursive: true })
    writeFileSync(join(out, 'audio/music.json'), `${JSON.stringify(table, null, 1)}\n`)
    return ['audio/music.json']
  },
}

export const tasks: Task[] = [
  ...music.map(name => song(name)),
  ...secondVoices.map(name => song(name, 'bgs')),
  ...Array.from({ length: effectTasks }, (_, turn) => effects(turn)),
  backgrounds,
  loops,
]
