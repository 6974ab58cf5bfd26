import type { StoryChoice, StoryRecord } from './storyRecords.ts'
import type { Stories } from './storySheet.ts'

type Fields = Record<string, unknown>

const escapes = (text: unknown) => String(text).split('\\').length

/** How a field of the first table is held against that of the second; all others have to be the same. */
const comparisons: Record<string, { fits(a: unknown, b: unknown): boolean; fault: string }> = {
  contents: {
    fits: (a, b) => b !== undefined && escapes(a) === escapes(b),
    fault: '转义字符缺失',
  },
  choiceItem: {
    fits: (a, b) =>
      (a as StoryChoice['choiceItem']).every(
        ({ id }, i) => (b as StoryChoice['choiceItem'] | undefined)?.[i]?.id === id,
      ),
    fault: '选项的分支不正确',
  },
  extra: { fits: () => true, fault: '' },
}

/** What keeps the stories of one language from playing like those of another; one text for each finding. */
export function checkDataStoryCorrect(dataStory1: Stories, dataStory2: Stories): string[] {
  const findings: string[] = []
  for (const [id, story] of dataStory1) {
    const other = dataStory2.get(id)
    if (!other) {
      findings.push(`id not exist:${id}`)
      continue
    }
    for (const [i, record] of story.entries()) {
      const place = `对白号码:${id}行数:${i}`
      if (!other[i]) {
        findings.push(`内容不存在，${place}`)
        break
      }
      findings.push(...differences(record, other[i], place))
    }
  }
  return findings
}

function* differences(record: StoryRecord, other: StoryRecord, place: string): Generator<string> {
  for (const [name, value] of Object.entries(record)) {
    const second = (other as unknown as Fields)[name]
    const comparison = Object.hasOwn(comparisons, name) ? comparisons[name] : undefined
    if (comparison) {
      if (!comparison.fits(value, second)) yield `${comparison.fault}，${place}`
    } else if (value !== second) {
      yield `属性不正确，${place}属性名:${name}`
    }
  }
}
