import { loadPickedWorkbook } from '../story/language.ts'

/** Kept while the player looks for a file: browsers forget the choice of one that nobody holds. */
let chooser: HTMLInputElement | null = null

/** Whoever translates or writes sees their own workbook in the running game at once. */
export function pickStoryWorkbook(): void {
  chooser = document.createElement('input')
  chooser.type = 'file'
  chooser.accept = '.xlsx'
  chooser.onchange = () => void readPicked()
  chooser.click()
}

async function readPicked(): Promise<void> {
  const file = chooser?.files?.[0]
  if (!file) return
  // a file that can't be read counts as a bad one
  const bytes = await file.arrayBuffer().catch(() => new ArrayBuffer())
  await loadPickedWorkbook(new Uint8Array(bytes), file.name)
}
