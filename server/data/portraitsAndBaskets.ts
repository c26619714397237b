/*
 * Draws pictures as SVG text: a face for a portrait, and a basket filled with the product that a
 * path names. Colours, styles and small shifts come from random draws keyed by the path, mostly
 * with an extra word so that details vary separately. `isFarmProduct` has to accept the words
 * before `drawBasket` gets them. `drawBasket` supplies the background, gradients and patterns,
 * which the fragments from `drawStack` and `drawHeap` refer to by id, so these can't stand alone.
 */
import { pick, randomBetween, seededRandom } from './seededRandom'

const skins = ['#F3CBA5', '#EBBB92', '#DDA67A', '#F7D6B5']
const hairs = ['#2E2A2B', '#3B302B', '#4A4346', '#8D8B8E']
const shirts = ['#3F8F5B', '#3D7EB8', '#C9663F', '#7A6BB5', '#C28A2B', '#4B9C98']
const backgrounds = ['#DDF1E1', '#DCEBF9', '#FCE9D8', '#EAE4F8', '#FBF1CF']

/** Draws a face in place of a portrait photo, with a straw hat, short hair or long hair. */
export function drawPortrait(path: string): string {
  const skin = pick(skins, 'skin', path)
  const hair = pick(hairs, 'hair', path)
  // Gives 0, 1 or 2; a draw of 0.5 becomes floor(1.5) = 1. Style 0 is short hair, 1 adds long hair
  // at the back, and 2 is the hat, which leaves the hair colour unused.
  const style = Math.floor(seededRandom('style', path) * 3)
  const backHair =
    style === 1
      ? `<path d="M33 58V44a17 17 0 0 1 34 0v14q3 12-3 14H36q-6-2-3-14Z" fill="${hair}"/>`
      : ''
  const hatOrHair =
    style === 2
      ? `<path d="M36 36q2-14 14-14t14 14Z" fill="#E9C46A"/>
         <ellipse cx="50" cy="37" rx="25" ry="5.5" fill="#F0D48A"/>
         <path d="M36.5 34.500q13.5 3 27 0" fill="none" stroke="#C2663B" stroke-width="2.5"/>`
      : `<path d="M34.5 46q-2-20 15.5-20t15.5 20q-3-9-10-11-9 3-17 2-3 3-4 9Z" fill="${hair}"/>`
  // SVG paints in document order: the back hair comes first, so that shoulders and face cover it,
  // and the hat or fringe comes after the face to lie on the forehead.
  return `
<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 100 100">
  <rect width="100" height="100" fill="${pick(backgrounds, 'ground', path)}"/>
  ${backHair}
  <path d="M16 102q2-27 26-29h16q24 2 26 29Z" fill="${pick(shirts, 'shirt', path)}"/>
  <path d="M42 62h16v10q-8 9-16 0Z" fill="${skin}"/>
  <path d="M42 66q8 6 16 0v3q-8 6-16 1Z" fill="#000" fill-opacity=".1"/>
  <ellipse cx="50" cy="49" rx="15" ry="17.5" fill="${skin}"/>
  ${hatOrHair}
  <circle cx="44.5" cy="50" r="1.7" fill="#33302F"/><circle cx="55.5" cy="50" r="1.7" fill="#33302F"/>
  <circle cx="41" cy="55.5" r="2.8" fill="#E8756A" fill-opacity=".35"/>
  <circle cx="59" cy="55.5" r="2.8" fill="#E8756A" fill-opacity=".35"/>
  <path d="M45 57.500q5 4.5 10 0" fill="none" stroke="#8C4A3C" stroke-width="1.6" stroke-linecap="round"/>
</svg>`
}

/** Colours of the products in the basket, by the word for the product in the picture's path. */
const productColours: Record<string, string> = {
  orange: '#F39A1F',
  pomelo: '#E3CB4B',
  tomato: '#E2483A',
  apple: '#D8402F',
  peach: '#F5A08A',
  pear: '#D5C94E',
  plum: '#8E3B5E',
  grape: '#7A4A9E',
  strawberry: '#E0394A',
  watermelon: '#3F8A3C',
  pumpkin: '#E88A2A',
  potato: '#C79A5B',
  egg: '#F1D9BD',
  cabbage: '#93C45A',
  pepper: '#D5382B',
  tea: '#5E8F3A',
  rice: '#F1E7CB',
  wheat: '#D9AE5C',
  corn: '#F0B92E',
  mushroom: '#B98E68',
  rapeseed: '#5A4436',
  peanut: '#D8B27A',
  seed: '#C9A25F',
  cucumber: '#4F9A3F',
}

/** Products drawn as a heap instead of single pieces. */
const heapedProducts = ['rice', 'wheat', 'corn', 'tea', 'rapeseed', 'peanut', 'seed']
/**
 * Matters only for stacked pieces, as heaps have no leaves.
 */
const leaflessProducts = ['egg', 'potato', 'mushroom']
const longProducts = ['cucumber']

/** Whether the words of a path name a farm product that `drawBasket` can draw. */
export const isFarmProduct = (words: string[]) => words.some((word) => word in productColours)

/** Draws a basket full of the product that the path names. */
export function drawBasket(path: string, words: string[]): string {
  // The first match wins: the words "tomato" and "egg" in this order give tomatoes. The `!` checks
  // nothing at run time; without a match, the fill would be the text "undefined".
  const productWord = words.find((word) => word in productColours)!
  const colour = productColours[productWord]!
  const content = heapedProducts.includes(productWord)
    ? drawHeap(colour)
    : drawStack(path, colour, {
        hasLeaves: !leaflessProducts.includes(productWord),
        isLong: longProducts.includes(productWord),
      })
  // The content has to come before the woven wall and the rim, which hide its lower part and make
  // it look as if it lay inside the basket.
  return `
<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 400 300"
  preserveAspectRatio="xMidYMid slice">
  <defs>
    <radialGradient id="round" cx=".35" cy=".3" r=".8">
      <stop offset="0" stop-color="#fff" stop-opacity=".5"/>
      <stop offset=".45" stop-color="#fff" stop-opacity="0"/>
      <stop offset="1" stop-color="#4A2A10" stop-opacity=".3"/>
    </radialGradient>
    <linearGradient id="wall" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#EEF4E2"/><stop offset="1" stop-color="#DCE9C9"/>
    </linearGradient>
    <pattern id="grains" width="14" height="10" patternUnits="userSpaceOnUse">
      <path d="M1 3l4-1M8 7l4 1" stroke="#6B4520" stroke-opacity=".35" stroke-width="1.5" stroke-linecap="round"/>
    </pattern>
    <pattern id="weave" width="20" height="14" patternUnits="userSpaceOnUse">
      <rect width="20" height="14" fill="#C08B4F"/>
      <path d="M0 3.500h10M10 10.500h10" stroke="#DDB074" stroke-width="5" stroke-linecap="round"/>
    </pattern>
  </defs>
  <rect width="400" height="300" fill="url(#wall)"/>
  <circle cx="${randomBetween(60, 340, 'light', path)}" cy="60" r="95" fill="#fff" fill-opacity=".4"/>
  <rect y="232" width="400" height="68" fill="#D9B384"/><path d="M0 233h400" stroke="#E8CBA3" stroke-width="3"/>
  <ellipse cx="200" cy="282" rx="135" ry="9" fill="#6B4520" fill-opacity=".25"/>
  ${content}
  <path d="M62 214h276l-26 62q-3 7-11 7H99q-8 0-11-7Z" fill="url(#weave)"/>
  <rect x="54" y="206" width="292" height="15" rx="7.5" fill="#B07A3F"/>
  <rect x="58" y="208" width="284" height="4" rx="2" fill="#D9A766"/>
</svg>`
}

function drawStack(
  path: string,
  colour: string,
  { hasLeaves, isLong }: Record<'hasLeaves' | 'isLong', boolean>,
) {
  // From back to front, so that each row overlaps the one behind it. The rim starts at y = 206 and
  // cuts across the last row.
  const rows = [
    { y: 150, count: 3 },
    { y: 186, count: 5 },
    { y: 216, count: 5 },
  ]
  return rows
    .flatMap(({ y, count }, row) =>
      Array.from({ length: count }, (_, column) => {
        // Centres the row on x = 200: five pieces start at 200 - 2 * 44 = 112, three at 156, each
        // shifted by up to 4.
        const x = 200 + (column - (count - 1) / 2) * 44 + randomBetween(-4, 4, path, row, column)
        const size = randomBetween(25, 29, 'size', path, row, column)
        // The leaf starts 3 units below the top edge of the piece, so that it seems attached
        // whatever the size.
        const leaf =
          hasLeaves && seededRandom('leaf', path, row, column) < 0.45
            ? `<path d="M${x} ${y - size + 3}q4-15 19-13-3 13-19 13Z" fill="#5FA046"/>`
            : ''
        // The tag stays open because it's used twice, with different fills. The angle of long
        // pieces also comes from the size: 27 gives 162°, a tilt of 18° from the horizontal.
        const shape = isLong
          ? `<ellipse cx="${x}" cy="${y}" rx="${size * 1.7}" ry="${size * 0.6}" transform="rotate(${size * 6} ${x} ${y})"`
          : `<circle cx="${x}" cy="${y}" r="${size}"`
        // The second copy lays the highlight and shadow of the gradient over the plain colour, so
        // one gradient serves all products.
        return `${shape} fill="${colour}"/>${shape} fill="url(#round)"/>${isLong ? '' : leaf}`
      }),
    )
    .join('')
}

/**
 * Takes no path, so heaps of one product have the same shape. The outline occurs twice, for the
 * colour and for the grains on it; the last path shades the right side. The base at y = 214 is
 * hidden by the rim.
 */
const drawHeap = (colour: string) => `
  <path d="M72 214q40-20 66-48t62-28 62 28 66 48Z" fill="${colour}"/>
  <path d="M72 214q40-20 66-48t62-28 62 28 66 48Z" fill="url(#grains)"/>
  <path d="M200 138q36 0 62 28t66 48h-70q-10-50-58-76Z" fill="#4A2A10" fill-opacity=".1"/>`
