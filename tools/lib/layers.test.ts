import { expect, test } from 'vitest'
import { importsOf, layerFaults } from './layers.ts'

test.each([
  ['src/engine/model/A.ts', '../../core/B.ts', 'bottom'],
  ['src/engine/model/A.ts', './data/B.ts', null],
  ['src/engine/view/A.ts', '../../view/B.ts', 'hook'],
  ['src/engine/view/A.ts', '../devices/B.ts', null],
  ['src/physics/A.ts', '../engine/model/B.ts', null],
  ['src/physics/A.ts', './view/B.ts', 'page'],
  ['src/physics/A.ts', '../engine/devices/input/B.ts', 'page'],
  ['src/physics/view/A.ts', '../../engine/view/B.ts', null],
  ['src/physics/A.ts', '../../content/B.ts', 'workshop'],
  ['content/A.ts', '../src/ui/B.ts', 'page'],
  ['src/spawned/A.ts', '../behaviors/B.ts', 'behaviors stands above spawned'],
  ['src/map/A.ts', '../companion/weapons/B.ts', null],
  ['src/startup/preload/view/A.ts', '../../../view/B.ts', 'view stands above startup/view'],
  ['tools/A.ts', '../src/model/B.ts', null],
  ['tests/browser/A.test.ts', '../../src/ui/B.ts', null],
])('%s imports %s', (file, target, fault) => {
  const faults = layerFaults(file, `import { B } from '${target}'\n`)
  if (fault === null) expect(faults).toEqual([])
  else expect(faults).toEqual([expect.stringContaining(fault)])
})

test('a class may extend what stands in a higher room', () => {
  const source = "import { B } from '../model/B.ts'\nexport class A extends B {}\n"
  expect(layerFaults('src/spawned/A.ts', source)).toEqual([])
})

test('only what remains at run time counts as an import', () => {
  const source = [
    "import type { A } from './a.ts'",
    "export type * from './b.ts'",
    "import { type C } from './c.ts'",
    'import {',
    '  D,',
    "} from './d.ts'",
    "export * from './e.ts'",
    "import './f.ts'",
    "export const text = 'from'",
    "import { H } from 'package'",
  ].join('\n')
  expect(importsOf(source)).toEqual([
    { target: './c.ts', names: [], line: 3 },
    { target: './d.ts', names: ['D'], line: 4 },
    { target: './e.ts', names: [], line: 7 },
    { target: './f.ts', names: [], line: 8 },
  ])
})
