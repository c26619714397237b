/** Invented names: a first character, a second one that depends on the level, and the type of region. */
import { seededRandom } from './seededRandom'

const firstCharacters = [...'禾穗荻芷萱栎楸霁霖漪煦鹂葭蘅茗柚鹭棠桐澄晴枫榆菱柏岚麦苓蓼']
const initials = [...'HSDZXLQJLYXLJHMYLTTCQFYLBLMLL']

const secondCharacters = [
  '',
  '',
  '川原浦泽麓岑畴',
  '溪垣台岗渚邑坞',
  '渡铺埠垭坝湾店洲圩浦垱',
  '坪冲垄畈塝湾垸坳洲墩塘',
]

/** Returns the letter under which alphabetical lists show a name. */
export const initialOf = (name: string) => initials[firstCharacters.indexOf(name.charAt(0))] ?? '#'

/** Returns the name of a region. Neighbours have different first characters. */
export function createRegionName(level: number, parent: string, index: number): string {
  const start = Math.floor(seededRandom('name', parent) * firstCharacters.length)
  const endings = secondCharacters[level]!
  const ending = endings[Math.floor(seededRandom('ending', parent, index) * endings.length)]!
  return (
    firstCharacters[(start + index * 7) % firstCharacters.length]! +
    ending +
    regionSuffix(level, parent, index)
  )
}

function regionSuffix(level: number, parent: string, index: number): string {
  if (level === 2) return '市'
  if (level === 3) return index < 2 ? '区' : '县'
  if (level === 4)
    return index === 0 ? '街道' : seededRandom('kind', parent, index) < 0.3 ? '乡' : '镇'
  return index === 0 ? '社区' : '村'
}
