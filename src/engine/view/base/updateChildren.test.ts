import type { Container } from 'pixi.js'
import { expect, it } from 'vitest'
import { updateChildren } from './updateChildren.ts'

interface Child {
  name: string
  children: Child[]
  destroyed: boolean
  update(): void
}

it('steps children in order; those destroyed meanwhile are passed over, those added wait', () => {
  const seen: string[] = []
  const child = (name: string, act: () => void = () => {}, children: Child[] = []): Child => ({
    name,
    children,
    destroyed: false,
    update() {
      seen.push(name)
      act()
      updateChildren(this as unknown as Container)
    },
  })
  const third = child('third')
  const parent = child('parent')
  const leaveAndKill = () => {
    parent.children.splice(0, 1)
    third.destroyed = true
    parent.children.splice(parent.children.indexOf(third), 1)
    parent.children.push(child('newcomer'))
  }
  parent.children = [child('first', leaveAndKill, [child('inner')]), child('second'), third, child('last')]

  updateChildren(parent as unknown as Container)
  expect(seen).toEqual(['first', 'inner', 'second', 'last'])
  seen.length = 0
  updateChildren(parent as unknown as Container)
  expect(seen).toEqual(['second', 'last', 'newcomer'])
})
