import { ExtensionType, extensions, type TextureSource } from 'pixi.js'

const waiting = new Set<TextureSource>()

/** A drawn picture goes to the graphics card once before the next drawing, however often it changed since the last. */
export function uploadBeforeDrawing(source: TextureSource): void {
  waiting.add(source)
}

class UploadSystem {
  static extension = {
    type: [ExtensionType.WebGLSystem, ExtensionType.WebGPUSystem],
    name: 'bitmapUploads',
  } as const

  prerender(): void {
    if (waiting.size === 0) return
    for (const source of waiting) if (!source.destroyed) source.update()
    waiting.clear()
  }

  destroy(): void {}
}

extensions.add(UploadSystem)
