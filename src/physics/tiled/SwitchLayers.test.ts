import { expect, test } from 'vitest'
import type { ParsedTileLayer, Properties } from './parsedMap.ts'
import { SwitchLayers } from './SwitchLayers.ts'

function switchLayer(properties: Properties) {
  const layer = { type: 'tile', opacity: 0.5, properties } as ParsedTileLayer
  const on = new Set([7])
  const isOn = (id: number) => on.has(id)
  const layers = new SwitchLayers([layer], isOn)
  return { on, state: layers.of(layer)!, step: () => layers.update(isOn) }
}

test('a bridge is no longer solid from the first step of its fade', () => {
  const { on, state, step } = switchLayer({ collisionSwitchId: 7, collision: true })
  expect(step()).toBe(false)
  on.delete(7)
  expect(step()).toBe(true)
  let steps = 1
  while (state.visible && steps < 100) {
    expect(step()).toBe(false)
    steps++
  }
  expect(Math.abs(steps - 50)).toBeLessThanOrEqual(1)
  on.add(7)
  expect(step()).toBe(true)
  expect(state).toMatchObject({ visible: true, alpha: 1 })
})

test('a bridge that is wanted again while it fades is whole and solid at once', () => {
  const { on, state, step } = switchLayer({ collisionSwitchId: 7, collision: true })
  on.delete(7)
  step()
  step()
  on.add(7)
  expect(step()).toBe(true)
  expect(state.alpha).toBe(1)
  expect(step()).toBe(false)
})

test('the second switch hides a layer; without collision the terrain stays', () => {
  const { on, state, step } = switchLayer({ collisionSwitchId: 7, ncollisionSwitchId: 8 })
  on.add(8)
  expect(step()).toBe(false)
  expect(state.alpha).toBeCloseTo(0.98)
})
