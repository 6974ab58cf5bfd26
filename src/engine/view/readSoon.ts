import type { Texture } from 'pixi.js'
import { Graphics } from './Graphics.ts'

/** Milliseconds from one question whether the graphics card is there yet to the next. */
const pause = 16

/**
 * What was drawn into a picture, as soon as the graphics card has done so. Whoever asks for it at once waits for all that
 * the card still has to draw, and the game with them. Nothing when the card was lost meanwhile.
 */
export async function readSoon(texture: Texture): Promise<ImageData | null> {
  const { gl, renderTarget } = Graphics.renderer
  const { width, height } = texture
  const { resolveTargetFramebuffer } = renderTarget.getGpuRenderTarget(renderTarget.getRenderTarget(texture))
  const buffer = gl.createBuffer()
  renderTarget.adaptor.bindFramebuffer(resolveTargetFramebuffer)
  gl.bindBuffer(gl.PIXEL_PACK_BUFFER, buffer)
  gl.bufferData(gl.PIXEL_PACK_BUFFER, 4 * width * height, gl.STREAM_READ)
  gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, 0)
  gl.bindBuffer(gl.PIXEL_PACK_BUFFER, null)
  const drawn = gl.fenceSync(gl.SYNC_GPU_COMMANDS_COMPLETE, 0)
  gl.flush()
  do await new Promise(resolve => setTimeout(resolve, pause))
  while (gl.isSync(drawn) && gl.getSyncParameter(drawn!, gl.SYNC_STATUS) === gl.UNSIGNALED)
  // also when the card is back by now: it knows nothing of what was asked before
  if (!gl.isSync(drawn)) return null
  const image = new ImageData(width, height)
  gl.bindBuffer(gl.PIXEL_PACK_BUFFER, buffer)
  gl.getBufferSubData(gl.PIXEL_PACK_BUFFER, 0, image.data)
  gl.bindBuffer(gl.PIXEL_PACK_BUFFER, null)
  gl.deleteBuffer(buffer)
  gl.deleteSync(drawn)
  return image
}
