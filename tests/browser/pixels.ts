/** Runs in the game's page. */
import { Graphics } from '../../src/engine/view/Graphics.ts'

const drawing = ['clear', 'drawArrays', 'drawArraysInstanced', 'drawElements', 'drawElementsInstanced']

/** Frames are made as ever, but for their pixels: without a graphics card, these take a hundred times as long as all else. */
export function leaveOutPixels(): void {
  const gl = Graphics.renderer.gl as unknown as Record<string, unknown>
  for (const name of drawing) gl[name] = () => {}
}
