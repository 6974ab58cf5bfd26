import { XmlElement as ParsedElement, parseXml as parse, XmlText } from '@rgrove/parse-xml'

export class XmlElement {
  readonly name: string
  readonly attributes: Record<string, string>
  readonly children: XmlElement[] = []
  /** What stands between the children. */
  text = ''

  constructor(name: string, attributes: Record<string, string>) {
    this.name = name
    this.attributes = attributes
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
  return elementOf(parse(text).root!)
}

function elementOf({ name, attributes, children }: ParsedElement): XmlElement {
  const element = new XmlElement(name, attributes)
  for (const node of children)
    if (node instanceof ParsedElement) element.children.push(elementOf(node))
    else if (node instanceof XmlText) element.text += node.text
  return element
}
