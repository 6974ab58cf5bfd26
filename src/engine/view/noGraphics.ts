/** Whoever reads it can't choose a language any more. */
const advice = `This browser can't draw the game.
Turn on hardware acceleration in its settings, or use another browser.

浏览器无法绘制游戏画面。
请在浏览器设置中开启硬件加速，或换一个浏览器。

このブラウザではゲームを表示できません。
設定でハードウェアアクセラレーションを有効にするか、
別のブラウザをお使いください。`

/** In place of what the renderer says, which helps no player. */
export function noGraphicsError(cause: unknown): Error {
  const error = new Error(advice, { cause })
  error.stack = ''
  return error
}
