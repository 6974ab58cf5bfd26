import { expect, it } from 'vitest'
import type { Noted } from '../records.ts'
import { extractMetadata } from './notes.ts'

it.each([
  [
    'simple tags',
    '<snow>text<cellOx:2 tiles>',
    { snow: true, cellOx: '2 tiles' },
    { snow: [], 'cellOx:2': [{ tiles: true }] },
  ],
  [
    'rich tags, one record each, in order',
    '<layer name:fog,type:upper><layer a:1:2,b, c:3>',
    {},
    {
      layer: [
        { name: 'fog', type: 'upper' },
        { a: '1', b: true, ' c': '3' },
      ],
    },
  ],
  ['names that every object seems to have', '', {}, {}],
])('reads %s', (_, note, meta, richMeta) => {
  const record = { note } as Noted
  extractMetadata(record)
  expect(record).toEqual({ note, meta, richMeta })
  expect(record.meta.constructor).toBeUndefined()
})
