export interface BuildSettings {
  /** The packaged desktop program: it connects to the store's client. */
  NWBIN: boolean
  /** One store's edition: it begins in Japanese, brings no other language and connects to no client. */
  QUENNEL: boolean
  /** Written into every save; older saves are brought up to it. */
  VERSION: number
  VERSION_EXT: string
  /** 32 bits each; see the scrambler. Saves in files are readable only with the key that they were written with. */
  PACK_KEY: number
  SAVE_KEY: number
  /** Pages of the phones' publisher, by the ids that the publisher gives them. */
  MORE_GAMES_PAGE: string
  FORUM_PAGE: string
}

/** Filled in by the bundler with what `npm run build` was told. */
declare const __BUILD_SETTINGS__: Partial<BuildSettings> | undefined

/** What a build is made for. `npm run build -- QUENNEL PACK_KEY=0x12345678` changes any of it for one build. */
export const buildSettings: Readonly<BuildSettings> = {
  NWBIN: false,
  QUENNEL: false,
  VERSION: 83,
  VERSION_EXT: 'v1.03f',
  PACK_KEY: 0x9d4c27e6,
  SAVE_KEY: 0xb3715ac8,
  MORE_GAMES_PAGE: 'more_games',
  FORUM_PAGE: 'forum',
  ...(typeof __BUILD_SETTINGS__ === 'undefined' ? {} : __BUILD_SETTINGS__),
}
