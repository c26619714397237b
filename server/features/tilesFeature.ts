/*
 * Draws 256-pixel map tiles as SVG text at request time. The route checks the layer and the tile
 * numbers, `tileAt` turns the numbers into a tile, and a renderer from `layers` returns the
 * markup: land for two layers, names for the other two. The renderers ask the tile for the regions
 * they need and convert positions to pixels within it. Random values are keyed by region codes or
 * grid indexes, so a shape that crosses a tile edge comes out the same in both tiles.
 */
import type { Platform } from '../core/platform'
import { placesOf } from '../data/places'
import {
  areaAbove,
  lakeNoiseAt,
  lineAt,
  type Pixel,
  riverWaveAt,
  streamWaveAt,
  tileSize,
  woodNoiseAt,
} from '../data/placesTerrain'
import { type Tile, tileAt } from '../data/placesTile'
import { outlineOf, positionOf, type Region, regionsIn } from '../data/regionsSamples'
import { pick, randomBetween, seededRandom } from '../data/seededRandom'

/**
 * Serves generated map tiles, under the same WMTS URLs as the national map service:
 * `/tianditu/vec_w/wmts?...&TILEMATRIX={z}&TILEROW={y}&TILECOL={x}`.
 */
export function addTileRoutes(platform: Platform) {
  platform.get<{ Params: { layer: string }; Querystring: Record<string, string> }>(
    '/tianditu/:layer/wmts',
    (request, reply) => {
      const renderLayer = layers[request.params.layer]
      // Uppercasing the keys lets clients send the parameters in any case. Values all go through
      // `Number`, so a coordinate that isn't numeric becomes NaN, just as a missing one does by
      // default, and fails the integer check below.
      const query = Object.fromEntries(
        Object.entries(request.query).map(([key, value]) => [key.toUpperCase(), Number(value)]),
      )
      const { TILEMATRIX: zoom = NaN, TILECOL: column = NaN, TILEROW: row = NaN } = query
      const isValidTile = [zoom, column, row].every(Number.isInteger) && zoom >= 0 && zoom <= 22
      if (!renderLayer || !isValidTile) return reply.callNotFound()
      return reply
        .type('image/svg+xml')
        .header('Cache-Control', 'max-age=3600')
        .send(
          `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">${renderLayer(tileAt(zoom, column, row))}</svg>`,
        )
    },
  )
}

interface Style {
  /** Width of a field in pixels. */
  fieldWidth: number
  fields: string[]
  hedge: string
  woods: string
  water: string
  village: string
  road: string
  kerb: string
  roofs: string[]
}

const mapStyle: Style = {
  fieldWidth: 64,
  fields: ['#F4F2E6', '#F1F2DF', '#EEF1DC', '#F6F3EA', '#F3EFDF'],
  hedge: '#E9E8D6',
  woods: '#CFE5BF',
  water: '#A9D6EE',
  village: '#F3EBDD',
  road: '#FFFFFF',
  kerb: '#D9CFB4',
  roofs: ['#E3DCCB', '#DDD5C4'],
}

const aerialStyle: Style = {
  fieldWidth: 32,
  fields: ['#6B8550', '#647F4B', '#748C55', '#7E915C', '#5E7948', '#878A5F', '#6A8855'],
  hedge: '#5A7446',
  woods: '#41633F',
  water: '#3F6B73',
  village: '#7F8C62',
  road: '#CFC7AE',
  kerb: '#7C7A5C',
  roofs: ['#DAD6CC', '#B8705A', '#8C98A0', '#C9C2B4'],
}

/**
 * Label tiles have no ground rectangle, so they stay transparent and can lie over a land tile. The
 * value type includes undefined because the layer name comes from the URL, and the route has to
 * handle names without a renderer.
 */
const layers: Record<string, ((tile: Tile) => string) | undefined> = {
  vec_w: (tile) => renderLand(tile, mapStyle),
  img_w: (tile) => renderLand(tile, aerialStyle),
  cva_w: (tile) => renderLabels(tile, '#3D4752', '#FFFFFF'),
  cia_w: (tile) => renderLabels(tile, '#FFFFFF', '#26352A'),
}

function renderLand(tile: Tile, style: Style) {
  const { zoom, corner } = tile
  const ground = `<rect width="256" height="256" fill="${style.fields[0]}"/>`
  // Below zoom 8, region outlines stand in for fields, woods and water. Roads are drawn in both
  // cases, but `renderRoads` leaves them all out below zoom 5.
  if (zoom < 8) return ground + renderBorders(tile, style) + renderRoads(tile, style)
  const renderWater = (sampleNoise: typeof riverWaveAt, width: number) => `
    <path d="${lineAt(sampleNoise, corner, zoom, 0)}" fill="none" stroke="${style.water}"
      stroke-width="${width}" stroke-linecap="round"/>`
  // Lakes lie where the noise is low. Negating both the noise and the threshold turns the "above"
  // test into "below 0.2".
  const lakes = areaAbove((pixel, zoom) => -lakeNoiseAt(pixel, zoom), corner, zoom, -0.2)
  // SVG paints in document order, so this sequence decides what covers what: woods hide fields,
  // clearings cut into woods, water runs over both, and roads and houses come last. River width
  // grows by 1.45 per zoom level up to a cap: about 45 pixels at zoom 16, then 60 from zoom 17 on.
  // Streams start at 1.5 pixels at zoom 12 and reach their cap of 12 at zoom 18.
  return `${ground}${renderFields(tile, style)}
    <path d="${areaAbove(woodNoiseAt, corner, zoom, 0.54)}" fill="${style.woods}" stroke="${style.woods}"/>
    ${zoom > 11 ? renderClearings(tile, style) : ''}
    ${zoom > 11 ? renderWater(streamWaveAt, Math.min(12, 1.5 * 1.5 ** (zoom - 12))) : ''}
    ${renderWater(riverWaveAt, Math.min(60, 1.6 * 1.45 ** Math.max(0, zoom - 7)))}
    <path d="${lakes}" fill="${style.water}" stroke="${style.water}"/>
    ${renderRoads(tile, style)}${zoom > 13 ? renderHouses(tile, style) : ''}`
}

/** Draws the borders of provinces and cities, for low zoom levels. */
function renderBorders(tile: Tile, style: Style) {
  // Joins all outlines of a level into one path, each as a closed subpath, so that a level needs a
  // single element.
  const outlines = (level: number) =>
    tile
      .findRegions(level, 10)
      .map((region) => {
        const points = outlineOf(region).map((position) =>
          tile
            .toPixel(position)
            .map((value) => value.toFixed(1))
            .join(' '),
        )
        return `M${points.join('L')}Z`
      })
      .join('')
  return `<path d="${outlines(1)}" fill="${style.woods}" stroke="${style.kerb}" stroke-width="2"/>
    ${tile.zoom > 5 ? `<path d="${outlines(2)}" fill="none" stroke="${style.kerb}" stroke-width=".6"/>` : ''}`
}

/** Draws fields between hedges. Their corners depend on a global grid, so that neighbouring tiles match. */
function renderFields({ zoom, corner }: Tile, style: Style) {
  const getFieldCorner = (column: number, row: number) =>
    [column, row]
      .map((gridIndex, axis) => {
        // A corner moves by at most 0.3 of a field along each axis, so neighbouring corners stay
        // at least 0.4 of a field apart and fields don't fold over. Since `zoom` is part of the
        // key, fields change shape between zoom levels, unlike houses.
        const offset = randomBetween(-0.3, 0.3, 'post', axis, zoom, column, row)
        return ((gridIndex + offset) * style.fieldWidth - corner[axis]!).toFixed(1)
      })
      .join(' ')
  // Starts one field before the tile, and the loops run past its far side, so that shifted corners
  // leave no gap at the edges. With 64-pixel fields, that makes 6 columns and 6 rows; with
  // 32-pixel fields, 10 of each.
  const [left, top] = corner.map((edge) => Math.floor(edge / style.fieldWidth) - 1) as Pixel
  let fields = ''
  for (let row = top; row <= top + tileSize / style.fieldWidth + 1; row++) {
    for (let column = left; column <= left + tileSize / style.fieldWidth + 1; column++) {
      const fieldCorners = [
        getFieldCorner(column, row),
        getFieldCorner(column + 1, row),
        getFieldCorner(column + 1, row + 1),
        getFieldCorner(column, row + 1),
      ]
      fields += `<path d="M${fieldCorners.join('L')}Z" fill="${pick(style.fields, 'field', zoom, column, row)}"/>`
    }
  }
  return `<g stroke="${style.hedge}" stroke-width="${zoom > 12 ? 1.5 : 0.7}">${fields}</g>`
}

/** Draws roads between the centres of regions. Main roads are on top, and wider up to a maximum width. */
function renderRoads(tile: Tile, style: Style) {
  const { zoom } = tile
  // The order matters: later entries are painted over earlier ones, so level 1 must stay last. At
  // zoom 12, the widths from level 4 to level 1 are about 1.2, 2.4, 4 and 6 pixels.
  const roadLayers = [
    { level: 4, minZoom: 12, width: 1.2 * 1.35 ** (zoom - 12) },
    { level: 3, minZoom: 10, width: 1.4 * 1.3 ** (zoom - 10) },
    { level: 2, minZoom: 8, width: 1.8 * 1.22 ** (zoom - 8) },
    { level: 1, minZoom: 5, width: 2 * 1.17 ** (zoom - 5) },
  ]
    .filter(({ minZoom }) => zoom >= minZoom)
    .map(({ level, width }) => ({
      width: Math.min(width, 14),
      path: tile
        .findRegions(level, 30)
        .flatMap((region) => createRoads(region, tile))
        .join(''),
    }))
  const renderLines = (colour: string, extraWidth: number) =>
    roadLayers.map(
      ({ path, width }) =>
        `<path d="${path}" stroke="${colour}" stroke-width="${(width + extraWidth).toFixed(1)}"/>`,
    )
  // All kerbs are painted before any road surface. Painting road by road instead would draw kerb
  // lines across junctions. The extra 1.6 pixels leave 0.8 of kerb visible on either side.
  return `<g fill="none" stroke-linecap="round">${renderLines(style.kerb, 1.6).join('')}${renderLines(style.road, 0).join('')}</g>`
}

/**
 * Links each subregion to the nearest centre before it in the list, which starts with the region's
 * own centre. This connects all centres without loops, using one road per subregion. Because
 * `slice(1)` shifts the indexes, `slice(0, index + 1)` ends just before the current centre.
 * Changing the order of the subregions would change the roads.
 */
function createRoads(region: Region, { toPixel }: Tile) {
  const centres = [positionOf(region), ...regionsIn(region).map(positionOf)].map(toPixel)
  return centres.slice(1).map((centre, index) => {
    const getDistance = ([x, y]: Pixel) => Math.hypot(x - centre[0], y - centre[1])
    const nearest = centres
      .slice(0, index + 1)
      .reduce((a, b) => (getDistance(b) < getDistance(a) ? b : a))
    return createCurve(centre, nearest, region.code + index)
  })
}

/**
 * Builds a cubic curve with control points at one and two thirds of the way, pushed sideways in
 * opposite directions, which gives a slight S. For example, from (0, 0) to (90, 0) with a bend of
 * 0.2, they are (30, 18) and (60, -18). The push is proportional to the length, so the curve keeps
 * its shape at every zoom.
 */
function createCurve([x, y]: Pixel, [toX, toY]: Pixel, key: string) {
  const [east, south] = [toX - x, toY - y]
  const bend = randomBetween(-0.22, 0.22, 'bend', key)
  const firstControlPoint = [x + east / 3 - south * bend, y + south / 3 + east * bend]
  const secondControlPoint = [x + (east * 2) / 3 + south * bend, y + (south * 2) / 3 - east * bend]
  const points = [firstControlPoint, secondControlPoint, [toX, toY]].map((point) =>
    point.map((value) => value.toFixed(1)).join(' '),
  )
  return `M${x.toFixed(1)} ${y.toFixed(1)}C${points.join(' ')}`
}

/**
 * The scale doubles with each zoom level and ignores latitude: about 0.12 pixels per metre at zoom
 * 14 and 0.95 at zoom 17.
 */
const getPixelsPerMetre = (zoom: number) => 2 ** zoom / 138_000

/** Draws open ground around village houses. */
function renderClearings(tile: Tile, style: Style) {
  const pixelsPerMetre = getPixelsPerMetre(tile.zoom)
  // The 900 metres leave room for the farthest edge point, 620 metres from the centre, plus the 60
  // metres that half the stroke adds. A smaller value could cut off a clearing whose village lies
  // in a neighbouring tile.
  const path = tile.findRegions(5, 900 * pixelsPerMetre).map((village) => {
    const [x, y] = tile.toPixel(positionOf(village))
    const edge = Array.from({ length: 11 }, (_, corner) => {
      const angle = (corner / 11) * 2 * Math.PI
      const edgeDistance = randomBetween(330, 620, 'edge', village.code, corner) * pixelsPerMetre
      return `${(x + Math.cos(angle) * edgeDistance).toFixed(1)} ${(y + Math.sin(angle) * edgeDistance * 0.75).toFixed(1)}`
    })
    return `M${edge.join('L')}Z`
  })
  return `<path d="${path.join('')}" fill="${style.village}" stroke="${style.village}"
    stroke-width="${(120 * pixelsPerMetre).toFixed(1)}" stroke-linejoin="round"/>`
}

/** Draws some forty houses around each village centre. */
function renderHouses(tile: Tile, style: Style) {
  const pixelsPerMetre = getPixelsPerMetre(tile.zoom)
  // Houses lie up to 460 metres from the centre, so villages outside the tile can still have
  // houses in it.
  return tile
    .findRegions(5, 700 * pixelsPerMetre)
    .flatMap((village) => {
      const [x, y] = tile.toPixel(positionOf(village))
      return Array.from({ length: 44 }, (_, index) => {
        const angle = randomBetween(0, 2 * Math.PI, 'angle', village.code, index)
        const houseDistance =
          (40 + 420 * seededRandom('away', village.code, index)) * pixelsPerMetre
        const size = randomBetween(12, 24, 'size', village.code, index) * pixelsPerMetre
        const left = x + Math.cos(angle) * houseDistance
        const top = y + Math.sin(angle) * houseDistance * 0.7
        // `index >> 3` gives eight consecutive houses the same key, and so the same rotation: 0 to
        // 7 share one, 8 to 15 the next.
        const rotationDegrees = Math.round(randomBetween(-20, 20, 'turn', village.code, index >> 3))
        return left < -60 || top < -60 || left > 316 || top > 316
          ? ''
          : `<rect x="${left.toFixed(1)}" y="${top.toFixed(1)}" width="${(size * 1.4).toFixed(1)}" height="${size.toFixed(1)}"
              transform="rotate(${rotationDegrees} ${left.toFixed(1)} ${top.toFixed(1)})" fill="${pick(style.roofs, 'roof', village.code, index)}"
              stroke="#000" stroke-opacity=".12"/>`
      })
    })
    .join('')
}

/** Draws place names, larger regions first. Omits names that would overlap an earlier one. */
function renderLabels(tile: Tile, colour: string, halo: string) {
  const { zoom } = tile
  const levels = [
    { level: 1, shown: zoom >= 4 && zoom < 7, size: 14 },
    { level: 2, shown: zoom >= 7 && zoom < 11, size: 14 },
    { level: 3, shown: zoom >= 9 && zoom < 13, size: 13 },
    { level: 4, shown: zoom >= 11 && zoom < 15, size: 12 },
    { level: 5, shown: zoom >= 13, size: 12 },
  ].filter(({ shown }) => shown)
  // The order of `names` is the priority for placing them. Place names are added last, so they
  // give way to the names of regions.
  const names = levels.flatMap(({ level, size }) =>
    tile.findRegions(level, 200).map((region) => {
      const [x, y] = tile.toPixel(positionOf(region))
      // The app puts a pin on a village's position, so at high zoom the name is drawn above the pin.
      const pinOffset = level === 5 && zoom >= 15 ? 52 : 0
      return {
        text: region.name,
        size: size + Math.max(0, zoom - 14),
        at: [x, y - pinOffset] as [number, number],
      }
    }),
  )
  if (zoom >= 16) {
    for (const village of tile.findRegions(5, 200)) {
      for (const { name, position } of placesOf(village)) {
        names.push({ text: name, size: 11, at: tile.toPixel(position) })
      }
    }
  }
  const placedNames: typeof names = []
  const visibleNames = names.filter((name) => {
    const [x, y] = name.at
    // Estimates a character to be as wide as the font size, which suits Chinese text. Two names of
    // three characters at size 12 have half widths of 21, so on the same line their centres must
    // be more than 42 pixels apart.
    const getHalfWidth = ({ text, size }: typeof name) => (text.length * size) / 2 + 3
    const isFree = placedNames.every(
      (other) =>
        Math.abs(other.at[0] - x) > getHalfWidth(other) + getHalfWidth(name) ||
        Math.abs(other.at[1] - y) > 19,
    )
    // A name is recorded even if it lies too far outside to be drawn here. It may be visible in
    // the neighbouring tile, so it must still block names that would collide with it there.
    if (isFree) placedNames.push(name)
    return isFree && x > -90 && x < 346 && y > -20 && y < 276
  })
  return `<g font-family="PingFang SC,Noto Sans SC,Noto Sans CJK SC,sans-serif" font-weight="600" text-anchor="middle"
    fill="${colour}" stroke="${halo}" stroke-width="3" stroke-linejoin="round" paint-order="stroke">${visibleNames
      .map(
        ({ text, size, at: [x, y] }) =>
          `<text x="${x.toFixed(1)}" y="${(y + size / 3).toFixed(1)}" font-size="${size}">${text}</text>`,
      )
      .join('')}</g>`
}
