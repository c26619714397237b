/*
 * Runs `MapView` with a real Leaflet map in an element of a pretended size, on a canvas that draws
 * nothing. Redraws are counted through the mocked context, while labels are read from the DOM.
 * Moves made with `pan` and `setZoom` aren't animated, so their effects can be checked at once.
 * Only the move that uncovers a pin has to be waited for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Shape } from './leafletLayers'
import { MapView } from './MapView'

const [width, height] = [400, 800]
let view: MapView
let redrawCount: number

beforeEach(() => {
  redrawCount = 0
  // Mock canvas context that accepts any call. The canvas is cleared before each redraw, so this counts the redraws.
  const get = (_: object, name: string) => () => void (name === 'clearRect' && redrawCount++)
  // `set` must return true: in strict mode, assigning a property such as a fill colour would throw
  // otherwise.
  const contextMock = new Proxy({}, { get, set: () => true })
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(contextMock as never)
  // Leaflet takes the map's size from these properties and remembers it, so they must be mocked
  // before the map is created.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(width)
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(height)
  const element = document.createElement('div')
  document.body.append(element)
  view = new MapView(element, { centre: [0, 0], zoom: 15, base: 'vec_w' })
})
afterEach(() => view.destroy())

/** A plot 111 metres wide, which is 23 px at the initial zoom. */
const plot = (west: number, label: string): Shape => ({
  geometry: {
    type: 'Polygon',
    coordinates: [
      [
        [west, 0],
        [west + 0.001, 0],
        [west + 0.001, 0.001],
        [west, 0.001],
      ],
    ],
  },
  style: {},
  label,
})
const labels = () =>
  [...view.leaflet.getContainer().querySelectorAll('.shape-labels span')].map(
    ({ textContent }) => textContent,
  )
const pan = (x: number) => view.leaflet.panBy([x, 0], { animate: false })

test('redraws plots after a zoom, but after a move only if the view leaves the drawn area', () => {
  view.showShapes([plot(0, '')])
  const before = redrawCount
  pan(150)
  // The view is now 150 px west of its start, after 150 px east: both are still within the drawn
  // area. The next pan makes it 250 px, which isn't.
  pan(-300)
  expect(redrawCount).toBe(before)
  pan(-100)
  expect(redrawCount).toBe(before + 1)
  view.leaflet.setZoom(16, { animate: false })
  expect(redrawCount).toBeGreaterThan(before + 1)
})

test('shows the labels of plots only where there is room; zooming in makes room for others', () => {
  view.showShapes([plot(0, '东头水田'), plot(0.001, '西头水田'), plot(0.01, '竹林')])
  expect(labels()).toEqual(['竹林'])
  // Three zoom levels make everything 8 times as large: the two neighbours grow from 23 px to
  // about 186 px each, which leaves room for their labels. The third plot is now about 1,860 px
  // from the centre, far outside the view, so its label goes.
  view.leaflet.setZoom(18, { animate: false })
  expect(labels()).toEqual(['东头水田', '西头水田'])
})

test('a tap on a plot calls its latest handler', () => {
  const tapListener = vi.fn()
  const field = plot(0, '')
  // Both versions share one geometry and differ only in `onTap`, so a group that keeps its
  // existing shapes must still take over the new handler.
  for (const version of ['before', 'after'])
    view.showShapes([{ ...field, onTap: () => void tapListener(version) }])
  const tap = (longitude: number) =>
    view.leaflet.fire('click', { latlng: { lng: longitude, lat: 0.0005 }, originalEvent: {} })
  tap(0.0009)
  tap(0.1)
  expect(tapListener).toHaveBeenCalledExactlyOnceWith('after')
})

test('doesn’t call move listeners after the map was destroyed', () => {
  const element = document.body.appendChild(document.createElement('div'))
  // Uses a map of its own, because `afterEach` destroys `view`.
  const map = new MapView(element, { centre: [0, 0], zoom: 15, base: 'vec_w' })
  const moveListener = vi.fn()
  map.onMove(moveListener)
  map.destroy()
  // Leaflet's map is removed only in the next frame, so this pan still ends with a 'moveend'
  // event.
  map.leaflet.panBy([50, 0], { animate: false })
  expect(moveListener).not.toHaveBeenCalled()
})

test('moves the chosen pin away from the cards and buttons without calling the move listeners', async () => {
  const moveListener = vi.fn()
  view.onMove(moveListener)
  const pin = { picture: '', size: [38, 48] as [number, number], keepInView: true }
  // Near the lower right corner, at y = 750 of 800. Cards 200 px high cover everything below y =
  // 600, so the map has to move.
  const pinPoint = view.leaflet.containerPointToLatLng([width - 10, 750])
  view.showPins([{ ...pin, point: [pinPoint.lng, pinPoint.lat] }])
  view.setCoveredHeight(200)
  const pinPosition = () => view.leaflet.latLngToContainerPoint(pinPoint)
  await vi.waitFor(() => expect(pinPosition().y).toBeLessThan(height - 200))
  expect(pinPosition().x).toBeLessThan(width - 76)
  // `centre` changes only when the move ends, so this waits for the end. Before that, the app's
  // move would still be in progress, and the pan below wouldn't be reported.
  await vi.waitFor(() => expect(view.centre[1]).toBeLessThan(-0.003))
  expect(moveListener).not.toHaveBeenCalled()
  pan(50)
  expect(moveListener).toHaveBeenCalledExactlyOnceWith(true)
})
