import type { Container } from 'pixi.js'

const walk: Container[] = []

/**
 * One step for every child that has one, in child order. Children may add, remove or destroy themselves and each
 * other meanwhile: the list is copied first, onto a stack that all nested walks share.
 */
export function updateChildren(parent: Container): void {
  const start = walk.length
  for (const child of parent.children) walk.push(child)
  const end = walk.length
  try {
    for (let i = start; i < end; i++) {
      const child = walk[i] as Container & { update?: unknown }
      if (!child.destroyed && typeof child.update === 'function') child.update()
    }
  } finally {
    walk.length = start
  }
}
