import {
  ExtensionType,
  extensions,
  type GlRenderingContext,
  type GlTexture,
  type GlTextureSystem,
  TextureSource,
} from 'pixi.js'
import { warnOnce } from '../../model/warn.ts'
import { chunkOf, decodeNow, decodeSoon, isWebP, type Pixels, release } from './readImage.ts'

/** Those whose pixels take memory now, or will in a moment. */
export const unpackedPictures = new Set<StoredPicture>()

/** Those that only the graphics card lacks. */
export const picturesForCard = new Set<StoredPicture>()

/**
 * What goes to the graphics card with one call: for more, browsers fetch new memory each time, and a large picture takes
 * twenty times as long. Only Firefox takes in the whole picture with every call.
 */
const bytesInCall = navigator.userAgent.includes('Firefox') ? Infinity : 0x40000

/**
 * A picture that lies in memory as its file. Its pixels exist once: first here, then on the graphics card. Whoever draws
 * it has it in the same frame; the frame only takes longer when nobody has called `unpack` in time. Large pictures of a
 * release, which are WebP, are then seen some frames later.
 */
export class StoredPicture extends TextureSource {
  private readonly file: Uint8Array
  readonly path: string
  private pixels: Pixels | null = null
  private onCard = false
  private unpacking: Promise<void> | null = null

  constructor(path: string, file: Uint8Array, width: number, height: number) {
    super({ width, height })
    this.path = path
    this.file = file
    this.uploadMethodId = uploader.id
  }

  isUnpacked(): boolean {
    return this.isOnCard() || this.pixels !== null
  }

  isOnCard(): boolean {
    return this.onCard
  }

  /** Beside the main thread. Resolves when drawing it takes no time any more. */
  unpack(): Promise<void> {
    if (this.isUnpacked()) return Promise.resolve()
    unpackedPictures.add(this)
    this.unpacking ??= this.decode()
    return this.unpacking
  }

  /** The graphics card was taken away, and came back without it. */
  unpackAgain(): Promise<void> {
    this.onCard = false
    return this.unpack()
  }

  private async decode(): Promise<void> {
    const pixels = await decodeSoon(this.file as Uint8Array<ArrayBuffer>).catch(() => this.read())
    const isWanted = this.unpacking !== null && !this.isUnpacked()
    this.unpacking = null
    if (isWanted) {
      this.pixels = pixels
      picturesForCard.add(this)
    } else release(pixels)
  }

  /** What its file says beside the pixels, under four letters. */
  chunk(name: string): Uint8Array | null {
    return chunkOf(this.file, name)
  }

  /** For whoever needs the pixels themselves. One that can't be unpacked isn't worth a crash in the midst of play: it is clear. */
  read(): ImageData {
    try {
      return decodeNow(this.file)
    } catch (error) {
      warnOnce(`The picture "${this.path}" can't be read, and isn't seen: ${(error as Error).message}`)
      return new ImageData(this.pixelWidth, this.pixelHeight)
    }
  }

  /** Before it is seen, which would take longer. */
  handOver(textures: GlTextureSystem): void {
    textures.initSource(this)
  }

  upload(glTexture: GlTexture, gl: WebGL2RenderingContext): void {
    const { pixelWidth: width, pixelHeight: height } = this
    const { target, internalFormat, format, type } = glTexture
    // room first, then the pixels: both in one call take browsers twice as long, and ten times for small pictures
    gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null)
    if (!this.pixels && isWebP(this.file)) {
      // clear until then
      void this.unpack().then(() => this.unload())
      return
    }
    this.pixels ??= this.read()
    const rowsInCall = Math.max(1, Math.floor(bytesInCall / (4 * width)))
    for (let y = 0; y < height; y += rowsInCall) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y)
      gl.texSubImage2D(target, 0, 0, y, width, Math.min(rowsInCall, height - y), format, type, this.pixels)
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
    this.onCard = true
    unpackedPictures.add(this)
    release(this.pixels)
    this.pixels = null
    picturesForCard.delete(this)
  }

  /** Frees the memory of its pixels. Drawn again, it is unpacked again. */
  pack(): void {
    release(this.pixels)
    this.pixels = null
    this.unpacking = null
    if (this.onCard) this.unload()
    this.onCard = false
    unpackedPictures.delete(this)
    picturesForCard.delete(this)
  }

  override destroy(): void {
    this.pack()
    super.destroy()
  }
}

const uploader = {
  id: 'storedPicture',
  upload: (source: StoredPicture, glTexture: GlTexture, gl: GlRenderingContext) =>
    source.upload(glTexture, gl as WebGL2RenderingContext),
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: uploader.id, ref: uploader })
