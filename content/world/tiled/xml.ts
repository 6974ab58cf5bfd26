import { XmlElement } from '../../../src/physics/tiled/xml.ts'

export { parseXml, XmlElement } from '../../../src/physics/tiled/xml.ts'

type Attributes = Record<string, string | number | undefined>

export function element(
  name: string,
  attributes: Attributes,
  content: XmlElement[] | string = [],
): XmlElement {
  const known = Object.entries(attributes).filter(([, value]) => value !== undefined)
  const made = new XmlElement(name, Object.fromEntries(known.map(([key, value]) => [key, `${value}`])))
  if (typeof content === 'string') made.text = content
  else made.children.push(...content)
  return made
}

const marks: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
const escape = (text: string) => text.replace(/[&<>"]/g, mark => marks[mark]!)

/** Laid out as the Tiled editor lays it out, so that a map saved there differs only where it was changed. */
export function writeXml(root: XmlElement): string {
  return `<?xml version="1.0" encoding="UTF-8"?>\n${write(root, '')}`
}

function write({ name, attributes, children, text }: XmlElement, indent: string): string {
  const start = Object.entries(attributes).map(([key, value]) => ` ${key}="${escape(value)}"`)
  const open = `${indent}<${name}${start.join('')}`
  if (children.length > 0)
    return `${open}>\n${children.map(child => write(child, `${indent} `)).join('')}${indent}</${name}>\n`
  return text.trim() ? `${open}>${escape(text)}</${name}>\n` : `${open}/>\n`
}
