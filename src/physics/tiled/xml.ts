import { XMLParser } from 'fast-xml-parser'

const parser = new XMLParser({
  preserveOrder: true,
  ignoreAttributes: false,
  attributeNamePrefix: '',
  parseTagValue: false,
  ignoreDeclaration: true,
  htmlEntities: true,
})

const ATTRIBUTES = ':@'
const TEXT = '#text'

type RawNode = Record<string, RawNode[] | Record<string, string> | string>

export class XmlElement {
  readonly name: string
  readonly attributes: Record<string, string>
  readonly children: XmlElement[] = []
  text = ''

  constructor(name: string, attributes: Record<string, string>, content: RawNode[]) {
    this.name = name
    this.attributes = attributes
    for (const node of content) {
      if (TEXT in node) this.text += node[TEXT]
      else this.children.push(elementOf(node))
    }
  }

  child(name: string): XmlElement | undefined {
    return this.children.find(child => child.name === name)
  }

  all(name: string): XmlElement[] {
    return this.children.filter(child => child.name === name)
  }

  number(attribute: string, otherwise = 0): number {
    const text = this.attributes[attribute]
    return text === undefined ? otherwise : Number(text)
  }
}

/** The root element. Throws for text that is no well-formed XML. */
export function parseXml(text: string): XmlElement {
  const nodes = parser.parse(text, true) as RawNode[]
  const root = nodes.find(node => !(TEXT in node))
  if (!root) throw new Error('The file is empty')
  return elementOf(root)
}

function elementOf(node: RawNode): XmlElement {
  const name = Object.keys(node).find(key => key !== ATTRIBUTES) ?? ''
  const attributes = (node[ATTRIBUTES] ?? {}) as Record<string, string>
  return new XmlElement(name, attributes, node[name] as RawNode[])
}
