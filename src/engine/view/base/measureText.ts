import { device } from '../../model/ports.ts'

let ruler: HTMLElement | null = null

function makeRuler(): HTMLElement {
  const element = document.createElement('span')
  Object.assign(element.style, {
    position: 'absolute',
    left: '-999px',
    top: '-999px',
    width: 'auto',
    height: 'auto',
    whiteSpace: 'pre',
    visibility: 'hidden',
  })
  document.body.append(element)
  return element
}

/**
 * The width of a text in the context's style. The canvas of some phones measures wrongly, so there the page's own
 * layout is asked.
 */
export function measureText(context: CanvasRenderingContext2D, text: string): number {
  if (!device.phone) return context.measureText(text).width
  ruler ??= makeRuler()
  ruler.style.font = context.font
  ruler.style.letterSpacing = context.letterSpacing
  ruler.textContent = text
  return ruler.getBoundingClientRect().width
}
