/*
 * Assembles a layered bust from a look. The caller brings painters for body, neck and fringe, and
 * `person` adds the head, face and brows that all busts share. The list of parts runs from back to
 * front, so its order decides what covers what, while `parent` ties the scarf and head to the
 * body. The names body, scarf and head are the ones that the `life` motion sways.
 */
import type { Pen } from '../kit/canvas.ts'
import { mix, rose, skin, skinShade, wine } from '../kit/palette.ts'
import { browParts, type FaceLook, faceParts } from './face.ts'
import { blob, fillShape, oval, type Part, type Portrait, part, stroke } from './parts.ts'

export interface PersonLook {
  above?: number
  hair: string
  skin?: string
  iris: string
  /** Behind everything, such as a fish. */
  back?: Part[]
  body: (pen: Pen) => void
  neck: (pen: Pen) => void
  /** Long hair, buns, plaits. */
  hairBehind?: Part[]
  /** What covers the brow, and hats. */
  fringe: (pen: Pen) => void
  mouth?: (pen: Pen) => void
  /** Lies under the mouth. */
  beard?: (pen: Pen) => void
  /** Glasses, moustaches: over the face, under the fringe. */
  onFace?: (pen: Pen) => void
}

/** A bust, turned a little to the right; all heads stand in the same place, so every hat fits. */
export function person(look: PersonLook): Portrait {
  const tone = look.skin ?? skin
  // One pivot for the head, the layers hung on it and the face, so that they turn together and
  // don't slide apart.
  const pivot: [number, number] = [222, 322]
  const inHead = (name: string, paint: (pen: Pen) => void): Part => ({ name, pivot, parent: 'head', paint })
  const face: FaceLook = {
    iris: look.iris,
    skin: tone,
    eyes: [184, 266, 232],
    mouth: [225, 290],
    pivot,
    ownMouth: look.mouth,
  }
  // `above` enlarges the height but shifts no coordinate here, so hats are painted at negative y.
  // With 96 the height is 716, and there is room for a needle's knob at y -46.
  return {
    above: look.above ?? 0,
    width: 440,
    height: 620 + (look.above ?? 0),
    parts: [
      ...(look.back ?? []),
      ...(look.hairBehind ?? []),
      { name: 'body', pivot: [220, 620], paint: look.body },
      { name: 'scarf', pivot: [220, 350], parent: 'body', paint: look.neck },
      {
        name: 'head',
        pivot,
        parent: 'body',
        paint(pen) {
          part(
            pen,
            blob([
              116, 206, 120, 140, 156, 88, 222, 70, 288, 86, 328, 140, 330, 206, 316, 266, 270, 290, 176, 290,
              132, 266,
            ]),
            look.hair,
            dark => fillShape(pen, blob(90, 180, 134, 190, 150, 330, 90, 330), dark),
          )
          // Covers the middle of the hair painted before it. The band across the brow is clipped
          // to the face; only the standard skin has a shade of its own, so another tone is mixed
          // with wine.
          part(
            pen,
            blob([
              140, 214, 150, 158, 222, 132, 298, 158, 310, 214, 300, 268, 264, 308, 222, 320, 182, 308, 150,
              268,
            ]),
            tone,
            () =>
              stroke(pen, tone === skin ? skinShade : mix(tone, wine, 0.2), 22, 140, 176, 226, 128, 316, 176),
          )
          for (const x of [162, 286]) fillShape(pen, oval(x, 272, 17, 9), mix(rose, tone, 0.25))
        },
      },
      ...(look.beard ? [inHead('beard', look.beard)] : []),
      ...faceParts(face),
      ...(look.onFace ? [inHead('extras', look.onFace)] : []),
      inHead('fringe', look.fringe),
      ...browParts(face),
    ],
  }
}

/**
 * Paints both sleeves at once but hands back a function for the hands. The caller paints trunk and
 * apron first and calls it last, or the hands would vanish beneath them.
 */
export const sleeves = (pen: Pen, colour: string, hand = skin) => {
  part(pen, blob(146, 366, 118, 420, 100, 520, 104, 640, 150, 640, 164, 500), colour, dark =>
    fillShape(pen, blob(100, 400, 122, 400, 124, 640, 90, 640), dark),
  )
  part(pen, blob(292, 366, 322, 420, 342, 520, 338, 640, 292, 640, 276, 500), colour)
  return () => {
    for (const x of [128, 314]) part(pen, oval(x, 596, 21, 19), hand)
  }
}
