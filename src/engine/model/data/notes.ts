import type { Noted } from '../records.ts'
import { emptyTable, type NameTable } from './nameTable.ts'

type Properties = NameTable<string | true>

/**
 * Reads the tags of a note into the record: simple ones (`<snow>`, `<cellOx:2>`) into `meta`, and every occurrence
 * of a tag with properties (`<layer name:fog,type:upper>`) into `richMeta`.
 */
export function extractMetadata(record: Noted): void {
  record.meta = emptyTable()
  record.richMeta = emptyTable()
  if (!record.note) return
  for (const [, name, value] of record.note.matchAll(/<([^<>: ]+)(?::([^>]*))?>/g))
    record.meta[name] = value ?? true
  for (const [, name, body] of record.note.matchAll(/<([^<> ]+)(?: ([^>]*))?>/g)) {
    const records = (record.richMeta[name] ??= [])
    if (body !== undefined) records.push(extractPropertyMetadata(body))
  }
}

export function extractPropertyMetadata(text: string): Properties {
  const properties: Properties = emptyTable()
  for (const piece of text.split(',')) {
    const [key, value] = piece.split(':')
    properties[key] = value ?? true
  }
  return properties
}
