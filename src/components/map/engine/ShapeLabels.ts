import { divIcon, LayerGroup, type Map as LeafletMap, marker } from 'leaflet'
import type { LonLat } from '@/utils/coordinates'
import { type Shape, toLatLng } from './drawings'
import { areaCentre } from './geometry'

interface Label {
  at: LonLat
  text: string
  tapped?: () => void
}

const lineHeight = 18
/** Near enough to keep labels apart: a Chinese character is as wide as two digits. */
const widthOf = (text: string) => 7 * text.length + 6 * (text.match(/[^ -~]/g)?.length ?? 0)

const labelOf = ({ geometry, label, tapped }: Shape): Label[] =>
  label && geometry.type === 'Polygon'
    ? [{ at: areaCentre(geometry.coordinates[0]!), text: label, tapped }]
    : []

/** The names on plots: only those in view, and none over another. Zooming in brings the rest. */
export class ShapeLabels extends LayerGroup {
  private readonly labels: Label[]

  constructor(shapes: Shape[]) {
    super()
    this.labels = shapes.flatMap(labelOf)
  }

  override onAdd(map: LeafletMap) {
    super.onAdd(map)
    map.on('moveend', this.place)
    this.place()
    return this
  }

  override onRemove(map: LeafletMap) {
    map.off('moveend', this.place)
    return super.onRemove(map)
  }

  private readonly place = () => {
    const map = this._map
    const view = map.getSize()
    const taken: { x: number; y: number; width: number }[] = []
    this.clearLayers()
    for (const { at, text, tapped } of this.labels) {
      const { x, y } = map.latLngToContainerPoint(toLatLng(at))
      if (x < 0 || y < 0 || x > view.x || y > view.y) continue
      const width = widthOf(text)
      const covers = taken.some(
        (other) =>
          Math.abs(other.x - x) < (other.width + width) / 2 && Math.abs(other.y - y) < lineHeight,
      )
      if (covers) continue
      taken.push({ x, y, width })
      const body = document.createElement('span')
      body.textContent = text
      const icon = divIcon({ html: body, className: 'shape-label', iconSize: [0, 0] })
      const label = marker(toLatLng(at), { icon, interactive: !!tapped, keyboard: false })
      if (tapped) label.on('click', tapped)
      this.addLayer(label)
    }
  }
}
