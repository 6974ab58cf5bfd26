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

/** Rows of a large picture that go to the graphics card in one piece, which takes a slow machine some milliseconds. */
const rowsInPiece = 256

/**
 * A picture that lies in memory as its file. Its pixels exist once: first here, then on the graphics card. Whoever draws
 * it has it in the same frame; the frame only takes longer when nobody has called `unpack` in time. Large pictures of a
 * release, which are WebP, are then seen some frames later.
 */
export class StoredPicture extends TextureSource {
  private readonly file: Uint8Array
  readonly path: string
  private pixels: Pixels | null = null
  private rowsOnCard = 0
  private rowsAtOnce = Infinity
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
    return this.rowsOnCard === this.pixelHeight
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
    this.rowsOnCard = 0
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

  /** Brings the next piece of it to the graphics card. Until all is there, nobody may draw it. */
  handOver(textures: GlTextureSystem, rows = rowsInPiece): void {
    this.rowsAtOnce = rows
    if (this.rowsOnCard === 0) textures.initSource(this)
    else this.update()
    this.rowsAtOnce = Infinity
  }

  upload(glTexture: GlTexture, gl: WebGL2RenderingContext): void {
    const { pixelWidth: width, pixelHeight: height, rowsAtOnce } = this
    const { target, internalFormat, format, type } = glTexture
    if (glTexture.width !== width) this.rowsOnCard = 0
    if (!this.pixels && isWebP(this.file)) {
      // clear until then
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null)
      void this.unpack().then(() => this.unload())
      return
    }
    this.pixels ??= this.read()
    // room first, then the pixels: both in one call take browsers twice as long, and ten times for small pictures
    const y = this.rowsOnCard
    const rows = Math.min(rowsAtOnce, height - y)
    if (y === 0) gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null)
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y)
    gl.texSubImage2D(target, 0, 0, y, width, rows, format, type, this.pixels)
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
    this.rowsOnCard += rows
    glTexture.width = width
    glTexture.height = height
    unpackedPictures.add(this)
    if (!this.isOnCard()) return
    release(this.pixels)
    this.pixels = null
    picturesForCard.delete(this)
  }

  /** Frees the memory of its pixels. Drawn again, it is unpacked again. */
  pack(): void {
    release(this.pixels)
    this.pixels = null
    this.unpacking = null
    if (this.rowsOnCard > 0) this.unload()
    this.rowsOnCard = 0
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
