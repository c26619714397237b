/** Invented names: a first character, a second one that depends on the level, and the type of region. */
import { chance } from './chance'

const first = [...'禾穗荻芷萱栎楸霁霖漪煦鹂葭蘅茗柚鹭棠桐澄晴枫榆菱柏岚麦苓蓼']
const letters = [...'HSDZXLQJLYXLJHMYLTTCQFYLBLMLL']

const second = [
  '',
  '',
  '川原浦泽麓岑畴',
  '溪垣台岗渚邑坞',
  '渡铺埠垭坝湾店洲圩浦垱',
  '坪冲垄畈塝湾垸坳洲墩塘',
]

/** Returns the letter under which alphabetical lists show a name. */
export const initialOf = (name: string) => letters[first.indexOf(name.charAt(0))] ?? '#'

/** Returns the name of a region. Neighbours have different first characters. */
export function nameOf(level: number, parent: string, index: number): string {
  const start = Math.floor(chance('name', parent) * first.length)
  const endings = second[level]!
  const ending = endings[Math.floor(chance('ending', parent, index) * endings.length)]!
  return first[(start + index * 7) % first.length]! + ending + kindOf(level, parent, index)
}

function kindOf(level: number, parent: string, index: number): string {
  if (level === 2) return '市'
  if (level === 3) return index < 2 ? '区' : '县'
  if (level === 4) return index === 0 ? '街道' : chance('kind', parent, index) < 0.3 ? '乡' : '镇'
  return index === 0 ? '社区' : '村'
}
