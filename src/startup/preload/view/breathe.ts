/** Milliseconds of work after which the page is due to draw. */
const longest = 12
let begun = 0

/** Mostly it answers at once; now and then it lets the page draw first. A hidden page doesn't, and would wait a second. */
export async function breathe(): Promise<void> {
  if (document.hidden || performance.now() - begun < longest) return
  await (window.scheduler?.yield?.() ?? new Promise(resolve => setTimeout(resolve)))
  begun = performance.now()
}
