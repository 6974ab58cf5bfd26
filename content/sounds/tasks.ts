import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { backgroundSounds, music, musicEffects, soundEffects } from '../names/sounds.ts'
import type { Task } from '../task.ts'
import { BACKGROUND_SECONDS, makeBackground } from './backgrounds.ts'
import { makeEffect, makeMusicEffect } from './effects.ts'
import { MUSIC_RATE, play } from './kit/band.ts'
import { EFFECT_RATE } from './kit/effect.ts'
import { loopOf, withOverlap } from './kit/loop.ts'
import { writeOgg } from './kit/ogg.ts'
import { secondsOf } from './kit/score.ts'
import { songs } from './songs/index.ts'

const NAMES = 'names/sounds.ts'
const EFFECT_TASKS = 3

function songOf(name: string) {
  const song = songs.get(name)
  if (!song) throw new Error(`No score for the music "${name}"`)
  return song
}

const effectTasks = Array.from(
  { length: EFFECT_TASKS },
  (_, turn): Task => ({
    name: `sound effects ${turn + 1}`,
    sources: [NAMES, 'sounds/effects.ts', 'sounds/kit'],
    async run(out) {
      const files: string[] = []
      for (const name of soundEffects.filter((_, index) => index % EFFECT_TASKS === turn)) {
        files.push(await writeOgg(out, `audio/se/${name}.ogg`, [makeEffect(name)], EFFECT_RATE))
      }
      return files
    },
  }),
)

const songTasks = music.map(
  (name): Task => ({
    name: `music ${name}`,
    sources: [NAMES, 'sounds/songs', 'sounds/kit'],
    async run(out) {
      const sides = play(songOf(name), name).map(side => withOverlap(side, MUSIC_RATE))
      return [await writeOgg(out, `audio/bgm/${name}.ogg`, sides, MUSIC_RATE)]
    },
  }),
)

const backgroundTask: Task = {
  name: 'background sounds and jingles',
  sources: [NAMES, 'sounds/backgrounds.ts', 'sounds/effects.ts', 'sounds/kit'],
  async run(out) {
    const files: string[] = []
    for (const name of backgroundSounds) {
      const sound = withOverlap(makeBackground(name), EFFECT_RATE)
      files.push(await writeOgg(out, `audio/bgs/${name}.ogg`, [sound], EFFECT_RATE))
    }
    for (const name of musicEffects) {
      files.push(await writeOgg(out, `audio/me/${name}.ogg`, [makeMusicEffect(name)], EFFECT_RATE))
    }
    return files
  },
}

/** "bgm/lake" -> where its loop starts and how long it is, in seconds. */
const loopTask: Task = {
  name: 'music table',
  sources: [NAMES, 'sounds'],
  async run(out) {
    const loops = Object.fromEntries([
      ...music.map(name => [`bgm/${name}`, loopOf(secondsOf(songOf(name)))]),
      ...backgroundSounds.map(name => [`bgs/${name}`, loopOf(BACKGROUND_SECONDS)]),
    ])
    mkdirSync(join(out, 'audio'), { recursive: true })
    writeFileSync(join(out, 'audio/music.json'), JSON.stringify(loops, null, 1) + '\n')
    return ['audio/music.json']
  },
}

export const tasks: Task[] = [...songTasks, ...effectTasks, backgroundTask, loopTask]
