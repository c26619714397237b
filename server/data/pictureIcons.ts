import { createRequire } from 'node:module'
import { pick } from './seededRandom'

const { icons } = createRequire(import.meta.url)('@iconify-json/tabler/icons.json') as {
  icons: Record<string, { body: string }>
}

/** Returns an icon as SVG content, 24 by 24, in the current text colour. */
export const getIconSvg = (icon: string) => icons[icon]?.body ?? icons.photo!.body

const colours = {
  green: '#1FA24A',
  lime: '#6FA81F',
  teal: '#119C8D',
  blue: '#2F86E0',
  indigo: '#4C62E0',
  violet: '#7A55DB',
  purple: '#9A4FCB',
  pink: '#DC4A8A',
  red: '#E0483E',
  orange: '#EF7A1A',
  amber: '#D99A0B',
  brown: '#9C6B3F',
  grey: '#86909C',
}
type Colour = keyof typeof colours
const colourNames = Object.keys(colours) as Colour[]

/** Icons and colours by the words in a picture's path. Some words are pinyin, because pages request such file names. */
const iconsByWord: [words: string, icon: string, colour: Colour][] = [
  ['dmbz dfbz place location address didian local', 'map-pin', 'red'],
  ['lvljd lyjd scenic attraction tourism travel xcyou', 'mountain', 'green'],
  ['xcty experience picking', 'basket', 'lime'],
  ['harvest_success', 'basket-check', 'green'],
  ['msgj monument heritage', 'building-monument', 'brown'],
  ['gsms tree forest slcy shengtai sthjbh', 'trees', 'green'],
  ['mjcs legend story chuanshuo lswh', 'book-2', 'violet'],
  ['zyncp crop grain wheat rice plant farmplant', 'wheat', 'amber'],
  ['dftc te speciality gift', 'gift', 'orange'],
  ['jszf market workshop xcgou shop store', 'building-store', 'orange'],
  ['skhh lake river water reservoir irrigation', 'ripple', 'blue'],
  ['yljg elderly care', 'wheelchair', 'pink'],
  ['xuex xx school', 'school', 'blue'],
  ['jczz xcgl government organisation committee village', 'building-community', 'teal'],
  ['mjpf medicine remedy clinic', 'pill', 'teal'],
  ['meishu meishi zct ms food restaurant', 'bowl-chopsticks', 'orange'],
  ['shisu2 xcss xczshu hotel homestay guesthouse', 'bed', 'indigo'],
  ['fojiao daojiao zongjiaochangsuo zjcs temple', 'building-pavilion', 'amber'],
  ['jidujiao tianzhujiao church', 'building-church', 'violet'],
  ['yisilanjiao mosque', 'building-mosque', 'teal'],
  ['jyzt entity business company', 'briefcase', 'blue'],
  ['zrfg nature', 'mountain', 'green'],
  ['cc craft ycj', 'needle-thread', 'amber'],
  ['ys art', 'palette', 'pink'],
  ['farm farmmanage farmname nongchang', 'tractor', 'green'],
  ['land plot field farmlocation tdly', 'map-2', 'lime'],
  ['bank', 'building-bank', 'blue'],
  ['subsidy fund money finance loan price', 'coin-yuan', 'amber'],
  ['bid bidding auction jingjia gongkaijingjiaindex', 'gavel', 'orange'],
  ['gongkaixieshangindex negotiation trade jiaoyi', 'heart-handshake', 'teal'],
  ['yangguangzhaocaiindex procurement tender', 'clipboard-check', 'blue'],
  ['property asset resource porpertydefaultcover', 'home-dollar', 'brown'],
  ['news notice announcement policy message', 'news', 'blue'],
  ['course class video learning', 'player-play', 'violet'],
  ['labour job recruit lwxq work', 'users', 'indigo'],
  ['trace traceability trace_source source', 'qrcode', 'teal'],
  ['soil census sanpu', 'shovel', 'brown'],
  ['check inspect inspection survey', 'clipboard-search', 'teal'],
  ['family pedigree clan familytree', 'binary-tree', 'brown'],
  ['livestock pig animal', 'pig', 'pink'],
  ['fish aquaculture', 'fish', 'blue'],
  ['honey bee', 'hexagons', 'amber'],
  ['weather sun 晴', 'sun', 'amber'],
  ['阴 多云 cloud', 'cloud', 'grey'],
  ['雨 小雨 中雨 大雨 阵雨 rain', 'cloud-rain', 'blue'],
  ['雪 小雪 大雪 snow', 'snowflake', 'blue'],
  ['license certificate licence', 'certificate', 'amber'],
  ['noimage', 'photo', 'grey'],
  ['logo', 'plant-2', 'green'],
  // Menu entries of a village's home page, and types of its resources.
  ['nav_1', 'home-heart', 'green'],
  ['nav_2', 'news', 'blue'],
  ['nav_3', 'map-2', 'teal'],
  ['nav_4', 'building-store', 'orange'],
  ['nav_5', 'basket', 'lime'],
  ['nav_6', 'heart-handshake', 'pink'],
  ['nav_7', 'bulb', 'amber'],
  ['nav_8', 'mountain', 'green'],
  ['nav_9', 'camera', 'violet'],
  ['nav_10', 'stack-2', 'indigo'],
  ['nav_11', 'gavel', 'orange'],
  ['nav_12', 'file-text', 'blue'],
  ['nav_13', 'bed', 'indigo'],
  ['resource_1', 'wheat', 'amber'],
  ['resource_2', 'trees', 'green'],
  ['resource_3', 'mountain', 'brown'],
  ['resource_4', 'ripple', 'blue'],
  ['resource_5', 'building-warehouse', 'red'],
  ['resource_6', 'tractor', 'violet'],
  ['resource_7', 'droplet', 'teal'],
  ['resource_8', 'certificate', 'pink'],
  ['resource_9', 'dots-circle-horizontal', 'grey'],
  // Subsidies: a submitted declaration, and the entrances for officials of three levels.
  ['tijiao', 'circle-check', 'green'],
  ['entrance1', 'building-bank', 'blue'],
  ['entrance2', 'building-community', 'teal'],
  ['entrance3', 'home-heart', 'green'],
]

/** Icons without a background, such as those of buttons. */
const pageIcons: [words: string, icon: string, colour: Colour][] = [
  ['eye eyes', 'eye', 'grey'],
  ['invisible', 'eye-off', 'grey'],
  ['add upload', 'plus', 'grey'],
  ['clear error del delete shanchu', 'x', 'grey'],
  ['downarrow', 'chevron-down', 'grey'],
  ['selected correct tongguo', 'circle-check', 'green'],
  ['butongguo', 'circle-x', 'red'],
  ['edit', 'edit', 'grey'],
  ['more', 'dots', 'grey'],
  ['dw', 'current-location', 'green'],
  ['znz compass', 'compass', 'red'],
  ['warning', 'alert-triangle', 'orange'],
  ['rili calendar', 'calendar', 'grey'],
  ['sc1', 'star-filled', 'amber'],
  ['sc2 collect sc', 'star', 'grey'],
  ['pinlun pl pinglunshu comment', 'message-circle', 'grey'],
  ['fengxiang share', 'share-2', 'grey'],
  ['phone', 'phone', 'green'],
  ['empty nodata nodata2 notdataimg subsidynotdata nologin', 'inbox', 'grey'],
]

/** Returns the words of a path. The full name of each folder or file follows its single words. */
export const splitPath = (path: string) =>
  path
    .split('/')
    .flatMap((part) => [...part.split(/[-_\s.]+|(?<=[a-z])(?=[A-Z])/), part])
    .map((word) => word.toLowerCase())
    .filter((word, index, allWords) => word && allWords.lastIndexOf(word) === index)

const findByWord = (table: typeof iconsByWord, word: string) =>
  table.find(([words]) => words.split(' ').includes(word))

/** Returns the icon for the last word of a path that has one. A colour named in the path replaces the icon's own. */
export function chooseIcon(words: string[]): { icon: string; colour: string; isBare: boolean } {
  const namedColour = words.findLast((word) => colourNames.includes(word as Colour)) as
    Colour | undefined
  const reversedWords = words.toReversed()
  for (const word of reversedWords) {
    const pageIcon = findByWord(pageIcons, word)
    const [, icon, colour] = pageIcon ??
      findByWord(iconsByWord, word) ?? [word, word, pick(colourNames, word)]
    if (icon in icons) return { icon, colour: colours[namedColour ?? colour], isBare: !!pageIcon }
  }
  const colour = namedColour ?? pick(colourNames, ...words)
  return { icon: 'plant-2', colour: colours[colour], isBare: false }
}
