import { Layer, type Map as LeafletMap } from 'leaflet'
import type { LonLat } from '@/utils/coordinates'
import { type Shape, toLatLng } from './drawings'
import { areaCentre } from './geometry'
import { Room } from './room'
import type { ShapeCanvas } from './ShapeCanvas'

interface Label {
  at: LonLat
  /** The plot's width in degrees. */
  breadth: number
  text: string
  /** Of its plot among the shapes. */
  index: number
}

const height = 18
/** Near enough to keep labels apart: a Chinese character is as wide as two digits. */
const widthOf = (text: string) => 7 * text.length + 6 * (text.match(/[^ -~]/g)?.length ?? 0)

function labelOf({ geometry, label }: Shape, index: number): Label[] {
  if (!label || geometry.type !== 'Polygon') return []
  const ring = geometry.coordinates[0]!
  const longitudes = ring.map(([longitude]) => longitude)
  const breadth = Math.max(...longitudes) - Math.min(...longitudes)
  return [{ at: areaCentre(ring), breadth, text: label, index }]
}

/** The names on plots, where there is room for them. Zooming in brings the rest. */
export class ShapeLabels extends Layer {
  private readonly labels: Label[]
  private readonly element = document.createElement('div')
  private readonly shown = new Map<EventTarget | null, Label>()

  constructor(
    shapes: Shape[],
    /** Labels are placed when it draws, and for the same area. */
    private readonly canvas: ShapeCanvas,
  ) {
    super()
    this.labels = shapes.flatMap(labelOf)
    this.element.className = 'shape-labels'
  }

  /** Which shape a tapped element names; -1 where it is no name. */
  indexOf(element: EventTarget | null) {
    return this.shown.get(element)?.index ?? -1
  }

  override onAdd(map: LeafletMap) {
    this.getPane()!.append(this.element)
    this.canvas.on('update', this.place)
    map.on('zoomstart', this.clear)
    this.place()
    return this
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomstart', this.clear)
    this.canvas.off('update', this.place)
    this.element.remove()
    return this
  }

  private readonly clear = () => {
    this.shown.clear()
    this.element.replaceChildren()
  }

  private readonly place = () => {
    this.clear()
    const degree = this._map.project([0, 1]).x - this._map.project([0, 0]).x
    const centres = new Room()
    const places = this.labels.map((label) => {
      const { x, y } = this._map.latLngToLayerPoint(toLatLng(label.at))
      centres.add({ x, y, width: 1, height: 1 })
      const width = widthOf(label.text)
      return { x, y, label, box: { x: x - width / 2, y: y - height / 2, width, height } }
    })
    // All of them take part, in view or not: the same ones stay while the map moves.
    const room = new Room()
    for (const { x, y, label, box } of places) {
      // Lying across its neighbours, it would name none of them.
      const isClear = label.breadth * degree > box.width / 2 || centres.count(box) === 1
      if (isClear && room.take(box) && this.canvas.drawn?.contains([x, y])) this.show(label, x, y)
    }
  }

  private show(label: Label, x: number, y: number) {
    const text = document.createElement('span')
    text.textContent = label.text
    text.style.left = `${x}px`
    text.style.top = `${y}px`
    this.shown.set(text, label)
    this.element.append(text)
  }
}
