import { ExtensionType, extensions, type GlRenderingContext, type GlTexture, TextureSource } from 'pixi.js'
import { decodeNow, decodeSoon, type Pixels, release } from './readImage.ts'

/** Those whose pixels take memory now, or will in a moment. */
export const unpackedPictures = new Set<StoredPicture>()

/**
 * A picture that lies in memory as its file. Its pixels exist once: first here, then on the graphics card. Whoever draws
 * it has it in the same frame; the frame only takes longer when nobody has called `unpack` in time.
 */
export class StoredPicture extends TextureSource {
  private readonly file: Uint8Array
  readonly path: string
  private pixels: Pixels | null = null
  private isOnCard = false
  private unpacking: Promise<void> | null = null

  constructor(path: string, file: Uint8Array, width: number, height: number) {
    super({ width, height })
    this.path = path
    this.file = file
    this.uploadMethodId = uploader.id
  }

  isUnpacked(): boolean {
    return this.isOnCard || this.pixels !== null
  }

  /** Beside the main thread. Resolves when drawing it takes no time any more. */
  unpack(): Promise<void> {
    if (this.isUnpacked()) return Promise.resolve()
    unpackedPictures.add(this)
    this.unpacking ??= this.decode()
    return this.unpacking
  }

  private async decode(): Promise<void> {
    const pixels = await decodeSoon(this.file as Uint8Array<ArrayBuffer>).catch(error => this.fail(error))
    const isWanted = this.unpacking !== null && !this.isUnpacked()
    this.unpacking = null
    if (isWanted) this.pixels = pixels
    else release(pixels)
  }

  /** For whoever needs the pixels themselves. */
  read(): ImageData {
    try {
      return decodeNow(this.file)
    } catch (error) {
      return this.fail(error as Error)
    }
  }

  private fail({ message }: Error): never {
    throw new Error(`The picture "${this.path}" can't be read: ${message}`)
  }

  upload(glTexture: GlTexture, gl: GlRenderingContext): void {
    const pixels = this.pixels ?? this.read()
    const { target, internalFormat, format, type } = glTexture
    gl.texImage2D(target, 0, internalFormat, format, type, pixels)
    glTexture.width = this.pixelWidth
    glTexture.height = this.pixelHeight
    release(pixels)
    this.pixels = null
    this.isOnCard = true
    unpackedPictures.add(this)
  }

  /** Frees the memory of its pixels. Drawn again, it is unpacked again. */
  pack(): void {
    release(this.pixels)
    this.pixels = null
    this.unpacking = null
    if (this.isOnCard) this.unload()
    this.isOnCard = false
    unpackedPictures.delete(this)
  }

  override destroy(): void {
    this.pack()
    super.destroy()
  }
}

const uploader = {
  id: 'storedPicture',
  upload: (source: StoredPicture, glTexture: GlTexture, gl: GlRenderingContext) =>
    source.upload(glTexture, gl),
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: uploader.id, ref: uploader })
