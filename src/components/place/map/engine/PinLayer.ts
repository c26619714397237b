import { type LayerGroup, layerGroup, type Map as LeafletMap, type Marker } from 'leaflet'
import { CollisionGrid } from './labelRoom'
import { drawPin, type Pin, toLatLng } from './mapDrawings'

/** Height of the space for the label under a pin, in px. */
const labelHeightPx = 32

/** Width of the space for the buttons at the right edge, in px. */
const buttonWidthPx = 76

const distanceOutside = (at: number, first: number, last: number) =>
  Math.min(at - first, 0) || Math.max(at - last, 0)

/** The pins of a map. If labels would overlap, only the first one is shown; those of raised pins come first. */
export class PinLayer {
  private readonly groups = new Map<string, { pins: Pin[]; markers: Marker[]; layer: LayerGroup }>()

  constructor(private readonly map: LeafletMap) {
    map.on('zoomend resize', () => this.makeRoom())
  }

  /** Replaces the pins of a group. */
  show(pins: Pin[], name: string) {
    this.groups.get(name)?.layer.remove()
    const markers = pins.map(drawPin)
    this.groups.set(name, { pins, markers, layer: layerGroup(markers).addTo(this.map) })
    this.makeRoom()
  }

  /** Height of the tallest pin, in px. */
  get height() {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    return pins.reduce((highest, { size: [, height] }) => Math.max(highest, height), 0)
  }

  /** Returns how far the map must move so that neither the cards at the bottom nor the buttons cover the chosen pin. */
  wayToChosen(coveredFoot: number): [x: number, y: number] | undefined {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    const chosen = pins.find((pin) => pin.keepInView)
    if (!chosen) return undefined
    const [width, height] = chosen.size
    const view = this.map.getSize()
    const { x, y } = this.map.latLngToContainerPoint(toLatLng(chosen.at))
    const across = distanceOutside(x, width, view.x - buttonWidthPx - width / 2)
    const down = distanceOutside(y, 2 * height, view.y - coveredFoot - labelHeightPx)
    // A pin this far off belongs to a different place than the one shown.
    const isNear = Math.abs(across) < view.x && Math.abs(down) < view.y
    return isNear && (across || down) ? [across, down] : undefined
  }

  private makeRoom() {
    const pins = [...this.groups.values()].flatMap(({ pins, markers }) =>
      pins.map(({ at, size: [width, height], style, raised }, index) => {
        const { x, y } = this.map.latLngToLayerPoint(toLatLng(at))
        const element = markers[index]!.getElement()
        const label = element?.querySelector<HTMLElement>('.map-label')
        const [labelWidth, labelHeight] = [label?.offsetWidth ?? 0, label?.offsetHeight ?? 0]
        return {
          element,
          style,
          raised,
          label,
          picture: { x: x - width / 2, y: y - height, width, height },
          box: { x: x - labelWidth / 2, y: y + 2, width: labelWidth, height: labelHeight },
        }
      }),
    )
    const occupiedGrid = new CollisionGrid()
    for (const { picture } of pins) occupiedGrid.add(picture)
    // Shrinks points that would hide each other: they all look the same. Pins with their own pictures keep their size.
    for (const { element, style, picture } of pins)
      element?.classList.toggle('crowded', style === 'point' && occupiedGrid.holds(picture, 2))
    for (const { raised, label, box } of pins.sort(
      (one, other) => Number(!!other.raised) - Number(!!one.raised),
    )) {
      if (!label) continue
      const isShown = occupiedGrid.take(box) || !!raised
      label.style.visibility = isShown ? '' : 'hidden'
    }
  }
}
