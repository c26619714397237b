import { createHash } from 'node:crypto'
import { dictionaryTexts } from './dictionariesTexts'

/** A dictionary entry. Contains its label and code under several names, because different pages read different ones. */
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
const dictionariesStoredById = ['品种', '产权资源数量单位']

const createId = (...path: string[]) => {
  const hash = createHash('sha256').update(path.join('/')).digest('hex').slice(0, 14)
  return `18${String(BigInt(`0x${hash}`))
    .padStart(17, '0')
    .slice(-17)}`
}

const parsedDictionaries = new Map<string, DictEntry[]>()

/** Returns the first-level entries of a dictionary; an empty list if it is unknown. */
export function getDictionary(name: string): DictEntry[] {
  let entries = parsedDictionaries.get(name)
  if (!entries)
    parsedDictionaries.set(name, (entries = parseDictionary(name, dictionaryTexts[name] ?? '')))
  return entries
}

const flattenEntries = (list: DictEntry[]): DictEntry[] =>
  list.flatMap((entry) => [entry, ...flattenEntries(entry.children)])
const entriesByLabel = new Map<string, DictEntry>()

/**
 * Returns the entry with this label, at any level. Throws if there is none, because that is a mistake in the sample
 * records.
 */
export function findDictEntry(name: string, label: string): DictEntry {
  const key = `${name} ${label}`
  const matchingEntry =
    entriesByLabel.get(key) ??
    flattenEntries(getDictionary(name)).find((entry) => entry.label === label)
  if (!matchingEntry) throw new Error(`No entry "${label}" in the dictionary "${name}"`)
  entriesByLabel.set(key, matchingEntry)
  return matchingEntry
}

function parseDictionary(dictType: string, text: string): DictEntry[] {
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
  const createEntry = (token: string, number: number, parent?: DictEntry): DictEntry => {
    const [, label = '', ownId, ownCode, dictDesc = ''] =
      /^([^#=@]+)(?:#(\d+))?(?:=([^@]+))?(?:@(.+))?$/.exec(token) ?? []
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
      value: dictionariesStoredById.includes(dictType) ? id : dictCode,
      dictType,
      parentId: parent?.id ?? '',
      parentName: parent?.label ?? '',
      children: [],
    }
  }
  return parseEntries()
}
