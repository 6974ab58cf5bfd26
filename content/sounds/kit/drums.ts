import { Filter } from './filter.ts'
import { struck, TURN, type Voice } from './voices.ts'

/** A hollow block: the note is its pitch. */
export const wood: Voice = note => {
  const { rate, frequency, chance } = note
  const hollow = new Filter('band', rate, frequency * 1.5, 3)
  return struck(note, 0.16, time => {
    const knock = hollow.step((chance() * 2 - 1) * Math.exp(-time * 120))
    return 0.8 * Math.sin(TURN * frequency * time) + 3 * knock
  })
}

/** A brush over a drum skin. */
export const brush: Voice = note => {
  const { rate, chance, force } = note
  const hair = new Filter('band', rate, 2600 + 900 * force, 0.8)
  return struck(note, 0.22, () => 2.2 * hair.step(chance() * 2 - 1), 0.012)
}

/** A low drum: a sine that falls from 120 to 50 Hz, whatever the note. */
export const drum: Voice = note => {
  const { rate, chance } = note
  const skin = new Filter('band', rate, 1400, 0.8)
  let phase = 0
  return struck(note, 0.45, time => {
    phase += (50 + 70 * Math.exp(-time * 26)) / rate
    // what small loudspeakers have of it
    const stick = skin.step((chance() * 2 - 1) * Math.exp(-time * 70))
    return 0.95 * Math.sin(TURN * phase) + 1.6 * stick
  })
}

/** A frying pan, struck with a spoon: its partials fit no scale. */
export const pan: Voice = note => {
  const { rate, frequency, force, chance } = note
  const spoon = new Filter('high', rate, 3000)
  return struck(note, 0.3 + 0.25 * force, time => {
    const knock = spoon.step((chance() * 2 - 1) * Math.exp(-time * 160))
    const low = Math.sin(TURN * frequency * time)
    const middle = 0.6 * Math.sin(TURN * frequency * 2.43 * time) * Math.exp(-time * 6)
    const high = 0.35 * Math.sin(TURN * frequency * 4.11 * time) * Math.exp(-time * 14)
    return 0.45 * (low + middle + high) + 0.8 * knock
  })
}

/** A small drum with wires under its skin. */
export const snare: Voice = note => {
  const { rate, chance, force } = note
  const wires = new Filter('band', rate, 2100 + 1300 * force, 0.6)
  return struck(note, 0.2 + 0.08 * force, time => {
    const skin = Math.sin(TURN * (175 + 60 * Math.exp(-time * 60)) * time) * Math.exp(-time * 26)
    return 0.7 * skin + 1.5 * wires.step(chance() * 2 - 1)
  })
}

/** A kettledrum: it is tuned, and hums on. */
export const kettle: Voice = note => {
  const { rate, frequency, chance, force } = note
  const mallet = new Filter('band', rate, 700 + 500 * force, 0.7)
  let phase = 0
  return struck(note, 1.1, time => {
    phase += (frequency * (1 + 0.12 * Math.exp(-time * 30))) / rate
    const skin =
      Math.sin(TURN * phase) +
      0.5 * Math.sin(TURN * phase * 1.5) * Math.exp(-time * 5) +
      0.3 * Math.sin(TURN * phase * 1.99) * Math.exp(-time * 9)
    return 0.6 * skin + 1.8 * mallet.step((chance() * 2 - 1) * Math.exp(-time * 60))
  })
}

/** Several pairs of hands. */
export const clap: Voice = note => {
  const { rate, chance } = note
  const palms = new Filter('band', rate, 1500, 1.1)
  const hands = [0, 0.009, 0.019].map(late => late + 0.005 * chance())
  return struck(note, 0.2, time => {
    const near = hands.reduce((sum, at) => sum + (time < at ? 0 : Math.exp(-(time - at) * 190)), 0)
    return 2.4 * palms.step((chance() * 2 - 1) * (near + 0.25 * Math.exp(-time * 30)))
  })
}

/** Thin metal that hisses and takes its time to be still. */
export const cymbal: Voice = note => {
  const { rate, chance, force } = note
  const edge = new Filter('high', rate, 2600, 0.7)
  return struck(note, 0.7 + 1.1 * force, time => {
    const beats = Math.sin(TURN * 2843 * time) * Math.sin(TURN * 4157 * time)
    return 0.55 * edge.step(chance() * 2 - 1) + 0.35 * beats * Math.exp(-time * 3)
  })
}

/** Little bells on a harness: never quite together. */
export const sleigh: Voice = note => {
  const { chance, force } = note
  const bells = Array.from({ length: 5 }, () => ({
    pitch: 2900 + 2600 * chance(),
    from: 0.025 * chance(),
  }))
  return struck(note, 0.16 + 0.1 * force, time => {
    let sum = 0
    for (const { pitch, from } of bells) if (time > from) sum += Math.sin(TURN * pitch * (time - from))
    return 0.3 * sum
  })
}

/** Somebody heavy sits down on something soft. */
export const cushion: Voice = note => {
  const { rate, chance } = note
  const feathers = new Filter('low', rate, 900, 0.9)
  let phase = 0
  return struck(
    note,
    0.3,
    time => {
      phase += (58 + 75 * Math.exp(-time * 18)) / rate
      return 0.8 * Math.sin(TURN * phase) + 3.6 * feathers.step(chance() * 2 - 1) * Math.exp(-time * 14)
    },
    0.006,
  )
}

/** Current that jumps a gap: a buzz, torn to pieces. */
export const fizz: Voice = note => {
  const { rate, chance, force } = note
  const air = new Filter('band', rate, 2500 + 900 * force, 0.9)
  let open = 0
  let left = 0
  return struck(note, 0.2, time => {
    if (left-- <= 0) {
      left = rate * (0.002 + 0.008 * chance())
      open = chance() < 0.6 ? 1 : 0.1
    }
    const buzz = 2 * ((time * 100) % 1) - 1
    return air.step(open * (1.1 * (chance() * 2 - 1) + 1.2 * buzz))
  })
}

/** Scissors: two blades, one after the other. */
export const scissors: Voice = note => {
  const { rate, chance } = note
  const steel = new Filter('band', rate, 4200, 2)
  const blade = (time: number): number =>
    time < 0
      ? 0
      : Math.exp(-time * 55) * (Math.sin(TURN * 3350 * time) + 0.7 * Math.sin(TURN * 4730 * time)) * 0.45
  return struck(note, 0.22, time => {
    const grind = time < 0.055 ? steel.step((chance() * 2 - 1) * (0.3 + time * 14)) : 0
    return 0.5 * blade(time) + blade(time - 0.055) + 0.9 * grind
  })
}
