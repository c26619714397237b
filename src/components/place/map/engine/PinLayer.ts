import { type LayerGroup, layerGroup, type Map as LeafletMap, type Marker } from 'leaflet'
import { CollisionGrid } from './CollisionGrid'
import { drawPin, type Pin, toLatLng } from './leafletLayers'

/** Height of the space for the label under a pin, in px. */
const labelHeightPx = 32

/** Width of the space for the buttons at the right edge, in px. */
const buttonWidthPx = 76

/** Returns how far a position lies outside a range: negative below it, 0 inside. */
const distanceOutsideRange = (position: number, min: number, max: number) =>
  Math.min(position - min, 0) || Math.max(position - max, 0)

/** The pins of a map. A label that would cover a pin or another label is hidden, unless its own pin is raised. */
export class PinLayer {
  private readonly groups = new Map<string, { pins: Pin[]; markers: Marker[]; layer: LayerGroup }>()

  constructor(private readonly map: LeafletMap) {
    map.on('zoomend resize', () => this.resolveOverlaps())
  }

  /** Replaces the pins of a group. */
  show(pins: Pin[], name: string) {
    this.groups.get(name)?.layer.remove()
    const markers = pins.map(drawPin)
    this.groups.set(name, { pins, markers, layer: layerGroup(markers).addTo(this.map) })
    this.resolveOverlaps()
  }

  /** Height of the tallest pin, in px. */
  get height() {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    return pins.reduce((highest, { size: [, height] }) => Math.max(highest, height), 0)
  }

  /** Returns how far the map must move so that neither the cards at the bottom nor the buttons cover the chosen pin. */
  getPanToChosenPin(coveredHeight: number): [x: number, y: number] | undefined {
    const pins = [...this.groups.values()].flatMap((group) => group.pins)
    const chosen = pins.find((pin) => pin.keepInView)
    if (!chosen) return undefined
    const [width, height] = chosen.size
    const view = this.map.getSize()
    const { x, y } = this.map.latLngToContainerPoint(toLatLng(chosen.point))
    const across = distanceOutsideRange(x, width, view.x - buttonWidthPx - width / 2)
    const down = distanceOutsideRange(y, 2 * height, view.y - coveredHeight - labelHeightPx)
    // If the pin is further away than one screen, the map shows another place and stays there.
    const isNear = Math.abs(across) < view.x && Math.abs(down) < view.y
    return isNear && (across || down) ? [across, down] : undefined
  }

  private resolveOverlaps() {
    const pins = [...this.groups.values()].flatMap(({ pins, markers }) =>
      pins.map(({ point, size: [width, height], style, raised }, index) => {
        const { x, y } = this.map.latLngToLayerPoint(toLatLng(point))
        const element = markers[index]!.getElement()
        const label = element?.querySelector<HTMLElement>('.map-label')
        const [labelWidth, labelHeight] = [label?.offsetWidth ?? 0, label?.offsetHeight ?? 0]
        return {
          element,
          style,
          raised,
          label,
          pictureBox: { x: x - width / 2, y: y - height, width, height },
          labelBox: { x: x - labelWidth / 2, y: y + 2, width: labelWidth, height: labelHeight },
        }
      }),
    )
    const occupiedGrid = new CollisionGrid()
    for (const { pictureBox } of pins) occupiedGrid.add(pictureBox)
    // Shrinks pins of the style "point" that would hide each other. Other pins keep their size: their pictures differ.
    for (const { element, style, pictureBox } of pins)
      element?.classList.toggle(
        'crowded',
        style === 'point' && occupiedGrid.hasOverlaps(pictureBox, 2),
      )
    for (const { raised, label, labelBox } of pins.sort(
      (one, other) => Number(!!other.raised) - Number(!!one.raised),
    )) {
      if (!label) continue
      const isShown = occupiedGrid.addIfFree(labelBox) || !!raised
      label.style.visibility = isShown ? '' : 'hidden'
    }
  }
}
