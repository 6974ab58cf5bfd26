/** The canvas of the game and what draws on it: no `context` where a browser can't, or may not use the graphics card. */
export interface Screen {
  canvas: HTMLCanvasElement
  context: WebGL2RenderingContext | null
}

/** Browsers take their time for it, so it can be asked for before there is anything that draws. */
export function openScreen(): Screen {
  const canvas = document.createElement('canvas')
  // as on most screens: another size means another wait for the graphics card
  canvas.width = 1280
  canvas.height = 720
  const context = canvas.getContext('webgl2', {
    alpha: false,
    antialias: false,
    stencil: true,
    powerPreference: 'high-performance',
  })
  return { canvas, context }
}
