import { gold } from '../kit/palette.ts'
import { circle, fill } from '../kit/shapes.ts'
import { cat, type Paint, stripes } from './kits/cat.ts'
import { fall, rise, slam, spit, walk } from './kits/moves.ts'

const ginger = { fur: '#F0A050', belly: '#FFE3B8', mark: '#CF6F38', marks: stripes }

const behindHerEar: Paint = (pen, width, height) => {
  const [x, y, size] = [-width * 0.2, -height * 0.46, width * 0.085]
  for (let i = 0; i < 9; i++) {
    const turn = (i / 9) * Math.PI * 2
    const petal = circle(x + Math.cos(turn) * size, y + Math.sin(turn) * size, size * 0.5)
    fill(pen, petal, i % 2 ? gold : '#E8902E')
  }
  fill(pen, circle(x, y, size * 0.66), '#B9602A')
}

/** Landlady of a warm place. */
export const marigold = cat({
  ...ginger,
  name: 'orange_cat',
  body: [124, 140],
  extra: behindHerEar,
  moves: { jumpup: rise, jumpdown: fall, fast_move: walk, attack: slam, summon: spit },
})

export const herClone = cat({
  ...ginger,
  name: 'orange_cat_s',
  body: [80, 88],
  extra: behindHerEar,
  moves: { jumpup: rise, jumpdown: fall },
})

/** Somebody's kitten, and it shoves. */
export const gingerKitten = cat({ ...ginger, name: 'small_orange_cat', body: [50, 46] })
