import { faultAt } from './faultAt.ts'
import type { Voice } from './voices.ts'

/**
 * Tunes are written as text. A bar stands between two "|"; each of its cells is one of `cells` equal shares of a beat:
 *
 *   5      degree 5 of the scale; 5' an octave up, 5, an octave down, #5 and b5 a half-tone off
 *   5+3    both at once
 *   5/6    two notes in one cell
 *   _      the note goes on
 *   -      silence
 *   5!     louder, 5? softer
 *
 * In a pattern the digits are steps of the bar's chord: 1 its root, 2 its third, 3 its fifth, 4 its seventh.
 */
export interface Part {
  voice: Voice
  melody?: string
  /** Repeated over the chords, bar after bar. */
  pattern?: string
  /** What the pattern gives way to in some bars: the turn into the next phrase, say. Without a pattern, all it plays. */
  fills?: Readonly<Record<number, string>>
  /** The bars in which the part plays, the last one included; all of them if absent. */
  bars?: [number, number]
  octave?: number
  /** 1: as loud as a melody. */
  level: number
  /** -1 left, 1 right. */
  pan?: number
  /** Drums and blocks sound at this pitch, whatever the degree. */
  pitch?: number
}

export interface Song {
  beatsPerMinute: number
  beats: number
  /** Cells to a beat. */
  cells: number
  /** Where the second half of a beat begins; 0.5 is straight. */
  swing?: number
  /** MIDI number of degree 1. */
  tonic: number
  /** Half-tones from the tonic to each of the seven (or five) degrees. */
  scale: readonly number[]
  /** A degree for each bar; "6*" takes the chord with a raised third. With a text for each chorus, each has its own. */
  chords: string | readonly string[]
  /** Each goes once through all bars, with other parts; together they are the loop. */
  choruses: Part[][]
  /** Seconds until the room is still. */
  room: number
  /** Decibels beside the music of a place: a fight 3, a night -3. */
  level?: number
}

export interface ScoreNote {
  part: Part
  /** In beats from the start of the loop. */
  at: number
  beats: number
  midi: number
  force: number
}

export const scales = {
  major: [0, 2, 4, 5, 7, 9, 11],
  lydian: [0, 2, 4, 6, 7, 9, 11],
  dorian: [0, 2, 3, 5, 7, 9, 10],
  mixolydian: [0, 2, 4, 5, 7, 9, 10],
  minor: [0, 2, 3, 5, 7, 8, 10],
  phrygian: [0, 1, 3, 5, 7, 8, 10],
  harmonicMinor: [0, 2, 3, 5, 7, 8, 11],
  /** No degree of it is more at home than any other. */
  wholeTones: [0, 2, 4, 6, 8, 10],
  majorPentatonic: [0, 2, 4, 7, 9],
  minorPentatonic: [0, 3, 5, 7, 10],
} as const

interface Cell {
  step: number
  octave: number
  shift: number
  force: number
}

const note = /^([#b]?)([1-9])([',]*)([!?]?)$/

function readCell(text: string): Cell {
  const match = note.exec(text)!
  const octave = [...match[3]!].reduce((sum, mark) => sum + (mark === "'" ? 1 : -1), 0)
  const shift = match[1] === '#' ? 1 : match[1] === 'b' ? -1 : 0
  return {
    step: Number(match[2]),
    octave,
    shift,
    force: match[4] === '!' ? 1.25 : match[4] === '?' ? 0.7 : 1,
  }
}

export function readBars(text: string, cellsPerBar: number): string[][] {
  return text
    .trim()
    .split('|')
    .map(bar => {
      const written = bar.trim()
      const cells = written.split(/\s+/)
      if (cells.length !== cellsPerBar) throw new Error(`"${written}" has not ${cellsPerBar} cells`)
      const wrong = cells
        .flatMap(cell => cell.split(/[/+]/))
        .find(name => !/^[_-]$/.test(name) && !note.test(name))
      if (wrong !== undefined) throw new Error(`"${written}" has a note that is none: ${wrong}`)
      return cells
    })
}

function midiOfDegree(song: Song, cell: Cell): number {
  const size = song.scale.length
  const step = cell.step - 1
  const octave = cell.octave + Math.floor(step / size)
  return song.tonic + song.scale[step % size]! + 12 * octave + cell.shift
}

function midiOfChordStep(song: Song, chord: string, cell: Cell): number {
  const root = Number(chord[0]) - 1
  const size = song.scale.length
  if (!(root in song.scale)) throw new Error(`"chords:" has one that is none: ${chord}`)
  const index = root + 2 * (cell.step - 1)
  const raised = chord.endsWith('*') && cell.step === 2 ? 1 : 0
  // Roots above the fifth go below the tonic, so that the chords lie close together.
  const fold = song.scale[root]! > 6 ? -1 : 0
  const octave = cell.octave + fold + Math.floor(index / size)
  return song.tonic + song.scale[index % size]! + 12 * octave + cell.shift + raised
}

/** A phrase of four bars swells to its third and falls back; the first beat of a bar weighs most. */
function expression(song: Song, bar: number, cell: number): number {
  const phrase = [0.88, 0.97, 1.04, 0.9][bar % 4]!
  const weight = cell === 0 ? 1.06 : cell % song.cells === 0 ? 0.97 : 0.88
  return phrase * weight
}

function chordsOf({ chords }: Song, chorus: number): string[] {
  const text = typeof chords === 'string' ? chords : (chords[chorus] ?? '')
  return text.trim().split(/\s+/)
}

function notesOfPart(song: Song, part: Part, chorus: number): ScoreNote[] {
  const perBar = song.beats * song.cells
  const chords = chordsOf(song, chorus)
  const [first, last] = part.bars ?? [1, chords.length]
  const text = part.melody ?? part.pattern
  const written = text ? readBars(text, perBar) : [Array<string>(perBar).fill('-')]
  const notes: ScoreNote[] = []
  let sounding: ScoreNote[] = []
  for (let bar = first - 1; bar < last; bar++) {
    const fill = part.fills?.[bar + 1]
    const cells = fill ? readBars(fill, perBar)[0]! : written[(bar - first + 1) % written.length]!
    if (part.melody && bar - first + 1 >= written.length) break
    cells.forEach((text, index) => {
      const at = (chorus * chords.length + bar) * song.beats + index / song.cells
      if (text === '_') {
        for (const note of sounding) note.beats = at + 1 / song.cells - note.at
        return
      }
      sounding = []
      if (text === '-') return
      const shares = text.split('/')
      shares.forEach((share, place) => {
        sounding = share.split('+').map(name => {
          const cell = readCell(name)
          const midi = part.melody ? midiOfDegree(song, cell) : midiOfChordStep(song, chords[bar]!, cell)
          return {
            part,
            at: at + place / shares.length / song.cells,
            beats: 1 / shares.length / song.cells,
            midi: midi + 12 * (part.octave ?? 0),
            force: cell.force * expression(song, bar, index),
          }
        })
        notes.push(...sounding)
      })
    })
  }
  return notes
}

export function notesOf(song: Song): ScoreNote[] {
  return song.choruses.flatMap((parts, chorus) => parts.flatMap(part => notesOfPart(song, part, chorus)))
}

/** Makes sure at once that a tune can be played; what is wrong with it names its file and line. */
export function song(written: Song): Song {
  try {
    if (!written.scale) throw new Error(`"scale:" names none of ${Object.keys(scales).join(', ')}`)
    const bars = written.choruses.map((_, chorus) => chordsOf(written, chorus).length)
    if (new Set(bars).size > 1) throw new Error(`"chords:" has choruses of ${bars.join(' and ')} bars`)
    notesOf(written)
    return written
  } catch (error) {
    throw faultAt(error as Error, song)
  }
}

export function secondsOf(song: Song): number {
  const bars = chordsOf(song, 0).length * song.choruses.length
  return (bars * song.beats * 60) / song.beatsPerMinute
}
