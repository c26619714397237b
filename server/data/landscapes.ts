import { pick, randomBetween, seededRandom } from './seededRandom'

/** Colours for a time of day: sky from top to horizon, sun, and hills from far to near. */
const moods = [
  { sky: ['#8CC9F0', '#E9F6FB'], sun: '#FFF6D6', hills: ['#B5D6DC', '#8FC1A9', '#62A36F'] },
  { sky: ['#F7C59A', '#FDF0DC'], sun: '#FFE9B8', hills: ['#D9B9AE', '#A9AE86', '#6F9760'] },
  { sky: ['#A9D8D6', '#F4F8E9'], sun: '#FFFDF0', hills: ['#BCD9CF', '#8DBB96', '#5A9561'] },
  { sky: ['#9DB9E8', '#FBE6E3'], sun: '#FFF1D9', hills: ['#BFC6DE', '#93AEAE', '#5F9472'] },
]
type Mood = (typeof moods)[number]

const grounds = {
  terraces: drawTerraces,
  fields: drawFields,
  river: drawRiver,
  orchard: drawOrchard,
  village: drawVillage,
}
type Ground = keyof typeof grounds

const groundsByWord: [RegExp, Ground][] = [
  [/^(terrace|paddy|rice|plot)s?$/, 'terraces'],
  [/^(river|lake|water|reservoir|pond|fish)s?$/, 'river'],
  [/^(orchard|tea|tree|forest|picking)s?$/, 'orchard'],
  [/^(village|house|homestay|homestead|home|property|school)s?$/, 'village'],
  [/^(field|farm|crop|land)s?$/, 'fields'],
]

/** Draws a landscape in place of a photo, with an optional title. A banner has only two thirds of the height. */
export function drawLandscape(path: string, words: string[], title = ''): string {
  const namedGround = groundsByWord.find(([wordPattern]) =>
    words.some((word) => wordPattern.test(word)),
  )?.[1]
  const ground = namedGround ?? pick(Object.keys(grounds) as Ground[], 'ground', path)
  const mood = pick(moods, 'mood', path)
  const viewHeight = words.some((word) => word.startsWith('banner')) ? 200 : 300
  return `
<svg xmlns="http://www.w3.org/2000/svg" width="800" height="${viewHeight * 2}"
  viewBox="0 ${(300 - viewHeight) * 0.7} 400 ${viewHeight}" preserveAspectRatio="xMidYMid slice">
  <defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
    <stop offset="0" stop-color="${mood.sky[0]}"/><stop offset=".6" stop-color="${mood.sky[1]}"/>
  </linearGradient></defs>
  <rect width="400" height="300" fill="url(#sky)"/>
  ${drawSun(path, mood)}${drawClouds(path)}
  ${mood.hills.map((colour, row) => drawRidge(112 + row * 22, 26 - row * 5, colour, `${path}${row}`)).join('')}
  ${grounds[ground](path)}
  ${drawHeadline(title)}
</svg>`
}

/** Draws a title: dark text with a light outline, which is readable on any sky. */
const drawHeadline = (title: string) => `
  <text x="24" y="128" font-family="sans-serif" font-size="27" font-weight="700" fill="#14532D"
    stroke="#fff" stroke-opacity=".85" stroke-width="5" stroke-linejoin="round" paint-order="stroke"
    >${title.replaceAll('&', '&amp;').replaceAll('<', '&lt;')}</text>`

function drawSun(path: string, mood: Mood) {
  const x = randomBetween(60, 340, 'sun', path)
  const drawRing = (radius: number, opacity: number) =>
    `<circle cx="${x}" cy="${132 - radius / 8}" r="${radius}" fill="${mood.sun}" fill-opacity="${opacity}"/>`
  return `<g transform="translate(0 -18)">${drawRing(62, 0.25)}${drawRing(40, 0.35)}${drawRing(20, 1)}</g>`
}

const drawClouds = (path: string) =>
  [0, 1, 2]
    .map((cloud) => {
      const x = randomBetween(0, 330, 'cloud', path, cloud)
      const y = randomBetween(24, 82, 'height', path, cloud)
      const size = randomBetween(0.6, 1.1, 'size', path, cloud)
      return `<path transform="translate(${x} ${y}) scale(${size})" fill="#fff" fill-opacity=".75"
        d="M8 20a9 9 0 0 1 2-17 14 14 0 0 1 26-1 10 10 0 0 1 17 5 7 7 0 0 1 2 13Z"/>`
    })
    .join('')

/** Returns the points of a gently curved line across the picture. */
function createCurve(y: number, amplitude: number, key: string): [number, number][] {
  const phase = randomBetween(0, 6, 'phase', key)
  const frequency = randomBetween(0.013, 0.022, 'pace', key)
  return Array.from({ length: 42 }, (_, step) => {
    const x = step * 10 - 5
    const wave = Math.sin(x * frequency + phase) + 0.4 * Math.sin(x * frequency * 2.7 + phase * 2)
    return [x, Number((y - (amplitude * wave) / 1.4).toFixed(1))]
  })
}

const fillBelow = (points: [number, number][], colour: string) =>
  `<path d="M${points.map((point) => point.join(' ')).join('L')}L405 305L-5 305Z" fill="${colour}"/>`

const drawRidge = (y: number, amplitude: number, colour: string, key: string) =>
  fillBelow(createCurve(y, amplitude, key), colour)

const drawTree = (x: number, y: number, size: number, colour: string) => `
  <path d="M${x} ${y}v${-size}" stroke="#7B5B3E" stroke-width="${size / 7}"/>
  <circle cx="${x}" cy="${y - size * 1.15}" r="${size * 0.6}" fill="${colour}"/>
  <circle cx="${x - size * 0.18}" cy="${y - size * 1.32}" r="${size * 0.34}" fill="#fff" fill-opacity=".16"/>`

const greens = ['#3F8B4A', '#54A052', '#6BB15A', '#4B9360']

const drawGrove = (path: string, count: number, top: number, bottom: number) =>
  Array.from({ length: count }, (_, treeIndex) => ({
    x: randomBetween(0, 400, 'x', path, treeIndex),
    y: randomBetween(top, bottom, 'y', path, treeIndex),
    colour: pick(greens, 'green', path, treeIndex),
  }))
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, colour }) => drawTree(x, y, 8 + (y - 160) / 9, colour))
    .join('')

/** Draws terraced paddies, some of which reflect the sky. */
function drawTerraces(path: string) {
  const paddyColours = ['#BFE3EA', '#A9D98C', '#D6E27E', '#8FCB77']
  const steps = Array.from({ length: 9 }, (_, step) => {
    const edge = createCurve(
      172 + step * step * 1.3 + step * 5,
      9 + step,
      `${path}step${step >> 1}`,
    )
    const lower = edge.map(([x, y]): [number, number] => [x, y + 2.2 + step * 0.4])
    return fillBelow(edge, '#5C9A46') + fillBelow(lower, pick(paddyColours, 'water', path, step))
  })
  return steps.join('') + drawGrove(path, 5, 168, 180)
}

/** Draws fields with rows that run towards the horizon. */
function drawFields(path: string) {
  const colours = ['#7DBB4E', '#95C95B', '#E5CC5C', '#6AAE4B', '#B9D666']
  const horizon = 176
  const vanishingX = randomBetween(120, 280, 'vanish', path)
  const strips = Array.from({ length: 14 }, (_, strip) => {
    const [left, right] = [strip, strip + 1].map((edge) => vanishingX + (edge - 7) * 130)
    const [from, to] = [strip, strip + 1].map((edge) => vanishingX + (edge - 7) * 34)
    const rows = [0.25, 0.5, 0.75].map(
      (part) =>
        `M${from! + (to! - from!) * part} ${horizon}L${left! + (right! - left!) * part} 300`,
    )
    return `<path d="M${from} ${horizon}H${to}L${right} 300H${left}Z" fill="${pick(colours, path, strip)}"/>
      <path d="${rows.join('')}" stroke="#3E7A35" stroke-opacity=".3" stroke-width="1.5"/>`
  })
  return `<rect y="${horizon}" width="400" height="124" fill="#7DBB4E"/>${strips.join('')}
    ${drawGrove(path, 9, 174, 182)}`
}

function drawRiver(path: string) {
  const bend = randomBetween(-50, 50, 'bend', path)
  return `${drawRidge(186, 6, '#86C16A', `${path}bank`)}
    <path d="M${200 + bend} 180C${300 + bend} 200 ${90 + bend} 215 ${150 + bend} 245S${20 + bend} 290 ${20 + bend} 305H${330 + bend}C${350 + bend} 270 ${270 + bend} 250 ${270 + bend} 225S${300 + bend} 195 ${212 + bend} 180Z"
      fill="#8CCBE2"/>
    <path d="M${170 + bend} 240h46M${120 + bend} 272h70M${215 + bend} 258h34M${205 + bend} 212h24" stroke="#fff"
      stroke-opacity=".7" stroke-width="2.5" stroke-linecap="round"/>
    ${drawGrove(`${path}left`, 6, 186, 200)}
    ${drawTree(24, 262, 24, greens[0]!)}${drawTree(372, 250, 22, greens[1]!)}${drawTree(350, 276, 27, greens[2]!)}`
}

/** Draws round trees in rows, in some pictures with fruit. */
function drawOrchard(path: string) {
  const fruitColour = pick(['#F2A03D', '#E5533D', 'none'], 'fruit', path)
  const rows = [190, 210, 238, 276].map((y, row) => {
    const gap = 30 + row * 13
    const size = 9 + row * 5
    const trees = Array.from({ length: Math.ceil(400 / gap) + 1 }, (_, treeIndex) => {
      const x = treeIndex * gap + (row % 2) * (gap / 2)
      const fruits = [-0.3, 0.05, 0.32].map(
        (offset, fruitIndex) =>
          `<circle cx="${x + size * offset}" cy="${y - size * (1 + 0.22 * fruitIndex)}" r="${size / 10}" fill="${fruitColour}"/>`,
      )
      return drawTree(x, y, size, pick(greens, path, row, treeIndex)) + fruits.join('')
    })
    return (
      drawRidge(y - 14, 2, row % 2 ? '#A6CF72' : '#97C766', `${path}row${row}`) + trees.join('')
    )
  })
  return rows.join('')
}

/** Draws houses with white walls and grey or red roofs behind a field. */
function drawVillage(path: string) {
  const houses = Array.from({ length: 6 }, (_, houseIndex) => {
    const x = 22 + houseIndex * 60 + randomBetween(-10, 10, 'house', path, houseIndex)
    const y = 214 + randomBetween(-14, 12, 'street', path, houseIndex)
    const width = randomBetween(38, 54, 'wide', path, houseIndex)
    const roof = seededRandom('roof', path, houseIndex) < 0.7 ? '#56616B' : '#B4614A'
    return { y, drawing: drawHouse(x, y, width, roof) }
  }).sort((a, b) => a.y - b.y)
  return `${drawRidge(186, 5, '#84BD66', `${path}meadow`)}${drawGrove(path, 10, 184, 200)}
    ${houses.map(({ drawing }) => drawing).join('')}
    ${drawRidge(238, 4, '#A9D36C', `${path}front`)}${drawRidge(262, 5, '#8CC35B', `${path}near`)}
    ${drawTree(18, 268, 25, greens[3]!)}${drawTree(386, 262, 23, greens[0]!)}`
}

const drawHouse = (x: number, y: number, width: number, roof: string) => `
  <rect x="${x}" y="${y - 22}" width="${width}" height="34" fill="#FBF8F1"/>
  <path d="M${x - 5} ${y - 21}l9 -14h${width - 8}l9 14Z" fill="${roof}"/>
  <path d="M${x + 7} ${y - 13}h8v8h-8ZM${x + width - 15} ${y - 13}h8v8h-8Z" fill="#8FB6C9"/>
  <rect x="${x + width / 2 - 4}" y="${y - 12}" width="8" height="24" fill="#A8784F"/>`
