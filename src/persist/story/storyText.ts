import { isLine } from './storyRecords.ts'
import { $dataStory } from './tables.ts'

/** A text of the story workbook that stands on the screen like a picture. */
export interface StoryText {
  storyId: string
  fontSize: number
  textColor: string
  outlineWidth: number
  outlineColor: string
}

/** "#12#28#ffffff#3#551717": story 12, 28 pixels high, in white, with an outline of 3 pixels in dark red. */
const form = /^#(\d+)#(\d+)#([\da-z]+)#(\d+)#([\da-z]+)/i

/** What the name of a picture asks for; null where it is that of a file. */
export function storyTextOf(pictureName: string): StoryText | null {
  const fields = form.exec(pictureName)
  if (!fields) return null
  const [, storyId, fontSize, textColor, outlineWidth, outlineColor] = fields as string[]
  return {
    storyId: `${Number(storyId)}`,
    fontSize: Number(fontSize),
    textColor: `#${textColor}`,
    outlineWidth: Number(outlineWidth),
    outlineColor: `#${outlineColor}`,
  }
}

/** In the present language; none where there is no such story. A break at the very end begins no line. */
export function storyTextLines({ storyId }: StoryText): string[] {
  const line = $dataStory?.get(storyId)?.[0]
  const lines = isLine(line) ? line.contents.split('\n') : []
  return lines.at(-1) === '' ? lines.slice(0, -1) : lines
}
