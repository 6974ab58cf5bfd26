import { loadPickedWorkbook } from '../story/language.ts'

/** Whoever translates or writes sees their own workbook in the running game at once. */
export function pickStoryWorkbook(): void {
  const chooser = document.createElement('input')
  chooser.type = 'file'
  chooser.accept = '.xlsx'
  chooser.onchange = async () => {
    const file = chooser.files?.[0]
    if (!file) return
    // a file that can't be read counts as a bad one
    const bytes = await file.arrayBuffer().catch(() => new ArrayBuffer())
    loadPickedWorkbook(new Uint8Array(bytes), file.name)
  }
  chooser.click()
}
