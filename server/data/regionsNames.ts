/** Names of fictional regions: a first character, a second one that depends on the level, and the type of region. */
import { seededRandom } from './seededRandom'

const firstCharacters = [...'禾穗荻芷萱栎楸霁霖漪煦鹂葭蘅茗柚鹭棠桐澄晴枫榆菱柏岚麦苓蓼']
const pinyinInitials = [...'HSDZXLQJLYXLJHMYLTTCQFYLBLMLL']

const secondCharactersByLevel = [
  '',
  '',
  '川原浦泽麓岑畴',
  '溪垣台岗渚邑坞',
  '渡铺埠垭坝湾店洲圩浦垱',
  '坪冲垄畈塝湾垸坳洲墩塘',
]

/** Returns the first letter of a name in pinyin, by which alphabetical lists group names. */
export const initialOf = (name: string) =>
  pinyinInitials[firstCharacters.indexOf(name.charAt(0))] ?? '#'

/** Returns the name of a region. Regions with the same parent have different first characters. */
export function createRegionName(level: number, parent: string, index: number): string {
  const startIndex = Math.floor(seededRandom('name', parent) * firstCharacters.length)
  const levelCharacters = secondCharactersByLevel[level]!
  const secondCharacter =
    levelCharacters[Math.floor(seededRandom('ending', parent, index) * levelCharacters.length)]!
  return (
    firstCharacters[(startIndex + index * 7) % firstCharacters.length]! +
    secondCharacter +
    getRegionSuffix(level, parent, index)
  )
}

function getRegionSuffix(level: number, parent: string, index: number): string {
  if (level === 2) return '市'
  if (level === 3) return index < 2 ? '区' : '县'
  if (level === 4)
    return index === 0 ? '街道' : seededRandom('kind', parent, index) < 0.3 ? '乡' : '镇'
  return index === 0 ? '社区' : '村'
}
