import { createHash } from 'node:crypto'
import { dictionaryTexts } from './dictionariesTexts'

/** Entry format for all requests. Repeats the label and the code, because callers read them under different names. */
export interface DictEntry {
  id: string
  dictCode: string
  label: string
  dictName: string
  title: string
  dictDesc: string
  value: string
  dictType: string
  parentId: string
  parentName: string
  children: DictEntry[]
}

/** Dictionaries whose entries are stored by id, so `value` is the id instead of the code. */
const storedById = ['品种', '产权资源数量单位']

const createId = (...path: string[]) => {
  const hash = createHash('sha256').update(path.join('/')).digest('hex').slice(0, 14)
  return `18${String(BigInt(`0x${hash}`))
    .padStart(17, '0')
    .slice(-17)}`
}

const parsedDictionaries = new Map<string, DictEntry[]>()

/** Returns the first-level entries of a dictionary; an empty list if it is unknown. */
export function dictionary(name: string): DictEntry[] {
  let entries = parsedDictionaries.get(name)
  if (!entries) parsedDictionaries.set(name, (entries = parse(name, dictionaryTexts[name] ?? '')))
  return entries
}

const flattenEntries = (list: DictEntry[]): DictEntry[] =>
  list.flatMap((entry) => [entry, ...flattenEntries(entry.children)])
const entriesByLabel = new Map<string, DictEntry>()

/**
 * Returns the entry with this label, at any level. Throws if there is none, because that is a mistake in the sample
 * records.
 */
export function dictEntry(name: string, label: string): DictEntry {
  const key = `${name} ${label}`
  const found =
    entriesByLabel.get(key) ??
    flattenEntries(dictionary(name)).find((entry) => entry.label === label)
  if (!found) throw new Error(`No entry "${label}" in the dictionary "${name}"`)
  entriesByLabel.set(key, found)
  return found
}

function parse(dictType: string, text: string): DictEntry[] {
  const tokens = text.match(/[()]|[^\s()]+/g) ?? []
  const isTree = text.includes('(')
  const parseEntries = (parent?: DictEntry): DictEntry[] => {
    const entries: DictEntry[] = []
    while (tokens.length) {
      const token = tokens.shift()!
      if (token === ')') break
      if (token === '(') entries.at(-1)!.children = parseEntries(entries.at(-1))
      else entries.push(createEntry(token, entries.length + 1, parent))
    }
    return entries
  }
  const createEntry = (word: string, number: number, parent?: DictEntry): DictEntry => {
    const [, label = '', ownId, ownCode, dictDesc = ''] =
      /^([^#=@]+)(?:#(\d+))?(?:=([^@]+))?(?:@(.+))?$/.exec(word) ?? []
    const defaultCode = isTree ? String(number).padStart(2, '0') : String(number)
    const dictCode = ownCode ?? (parent?.dictCode ?? '') + defaultCode
    const id = ownId ?? createId(dictType, dictCode)
    return {
      id,
      dictCode,
      label,
      dictName: label,
      title: label,
      dictDesc,
      value: storedById.includes(dictType) ? id : dictCode,
      dictType,
      parentId: parent?.id ?? '',
      parentName: parent?.label ?? '',
      children: [],
    }
  }
  return parseEntries()
}
