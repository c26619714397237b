import { type LayerGroup, layerGroup, type Map as LeafletMap, type Marker } from 'leaflet'
import { Room } from './labelRoom'
import { drawPin, type Pin, toLatLng } from './mapDrawings'

/** Under a pin, in px. */
const labelRoom = 32

/** At the right edge, for the buttons that stand over the map, in px. */
const buttonRoom = 76

const beyond = (at: number, first: number, last: number) =>
  Math.min(at - first, 0) || Math.max(at - last, 0)

/** The pins of a map. Of labels that would cover each other only the first shows, chosen pins before all. */
export class PinLayer {
  private readonly groups = new Map<string, { pins: Pin[]; markers: Marker[]; layer: LayerGroup }>()

  constructor(private readonly map: LeafletMap) {
    map.on('zoomend resize', () => this.makeRoom())
  }

  /** Shows these pins in place of those that the group held. */
  show(pins: Pin[], name: string) {
    this.groups.get(name)?.layer.remove()
    const markers = pins.map(drawPin)
    this.groups.set(name, { pins, markers, layer: layerGroup(markers).addTo(this.map) })
    this.makeRoom()
  }

  /** How high the pins stand above their places, in px. */
  get height() {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    return pins.reduce((highest, { size: [, height] }) => Math.max(highest, height), 0)
  }

  /** How far the map has to move to show the chosen pin above what covers its foot, and beside the buttons. */
  wayToChosen(coveredFoot: number): [x: number, y: number] | undefined {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    const chosen = pins.find((pin) => pin.chosen)
    if (!chosen) return undefined
    const [width, height] = chosen.size
    const view = this.map.getSize()
    const { x, y } = this.map.latLngToContainerPoint(toLatLng(chosen.at))
    const across = beyond(x, width, view.x - buttonRoom - width / 2)
    const down = beyond(y, 2 * height, view.y - coveredFoot - labelRoom)
    // One that lies far off belongs to another place than the one shown.
    const isNear = Math.abs(across) < view.x && Math.abs(down) < view.y
    return isNear && (across || down) ? [across, down] : undefined
  }

  private makeRoom() {
    const pins = [...this.groups.values()].flatMap(({ pins, markers }) =>
      pins.map(({ at, size: [width, height], look, raised }, index) => {
        const { x, y } = this.map.latLngToLayerPoint(toLatLng(at))
        const element = markers[index]!.getElement()
        const label = element?.querySelector<HTMLElement>('.map-label')
        const [labelWidth, labelHeight] = [label?.offsetWidth ?? 0, label?.offsetHeight ?? 0]
        return {
          element,
          look,
          raised,
          label,
          picture: { x: x - width / 2, y: y - height, width, height },
          box: { x: x - labelWidth / 2, y: y + 2, width: labelWidth, height: labelHeight },
        }
      }),
    )
    const room = new Room()
    for (const { picture } of pins) room.add(picture)
    // All alike, points would hide each other in a heap. Pins with pictures of their own keep their size.
    for (const { element, look, picture } of pins)
      element?.classList.toggle('crowded', look === 'point' && room.holds(picture, 2))
    for (const { raised, label, box } of pins.sort(
      (one, other) => Number(!!other.raised) - Number(!!one.raised),
    )) {
      if (!label) continue
      const isShown = room.take(box) || !!raised
      label.style.visibility = isShown ? '' : 'hidden'
    }
  }
}
