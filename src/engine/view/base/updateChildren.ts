import type { Container } from 'pixi.js'

type Stepped = Container & { update?: () => void }

/** One list for each depth of the tree, so that a step makes no garbage. */
const copies: (Stepped | null)[][] = []
let depth = 0

/**
 * Steps every child that has an `update`, in the order of the child list. Children may remove or destroy themselves
 * and each other meanwhile: those that joined in this step wait for the next one, those destroyed are passed over.
 */
export function updateChildren(parent: Container): void {
  const children = parent.children
  const count = children.length
  if (count === 0) return
  const copy = (copies[depth] ??= [])
  for (let i = 0; i < count; i++) copy[i] = children[i] as Stepped
  depth++
  try {
    for (let i = 0; i < count; i++) {
      const child = copy[i]!
      copy[i] = null
      if (!child.destroyed && child.update) child.update()
    }
  } finally {
    depth--
  }
}
