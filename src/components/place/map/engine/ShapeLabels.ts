import { Layer, type Map as LeafletMap } from 'leaflet'
import type { LonLat } from '@/utils/coordinates'
import { CollisionGrid } from './CollisionGrid'
import { type Shape, toLatLng } from './leafletLayers'
import { ringCentroid } from './mapGeometry'
import type { ShapeCanvas } from './ShapeCanvas'

interface PlacedLabel {
  /** Pixel coordinates on the whole world map at one zoom level. They don't change when the map moves. */
  x: number
  y: number
  label: Label
}

interface Label {
  centre: LonLat
  /** The plot's width in degrees. */
  widthDegrees: number
  text: string
  /** Index of the plot among the shapes. */
  index: number
}

const labelHeightPx = 18
/**
 * Estimates a label's width in px, precisely enough to keep labels apart. A Chinese character is almost as wide as two
 * digits.
 */
const estimateWidth = (text: string) => 7 * text.length + 6 * (text.match(/[^ -~]/g)?.length ?? 0)

function createLabels({ geometry, label }: Shape, index: number): Label[] {
  if (!label || geometry.type !== 'Polygon') return []
  const ring = geometry.coordinates[0]!
  const longitudes = ring.map(([longitude]) => longitude)
  const widthDegrees = Math.max(...longitudes) - Math.min(...longitudes)
  return [{ centre: ringCentroid(ring), widthDegrees, text: label, index }]
}

/** Labels of plots, shown where there is room. Zooming in shows the others. */
export class ShapeLabels extends Layer {
  private readonly labels: Label[]
  private readonly element = document.createElement('div')
  private readonly labelsByElement = new Map<EventTarget | null, Label>()
  /** Labels that have room at the zoom level shown last. Cached, because finding them among thousands takes long. */
  private roomCache: { zoom: number; labels: PlacedLabel[] } | undefined

  constructor(
    shapes: Shape[],
    /** Each time the canvas is redrawn, the labels are updated for the same area. */
    private readonly canvas: ShapeCanvas,
  ) {
    super()
    this.labels = shapes.flatMap(createLabels)
    this.element.className = 'shape-labels'
  }

  /** Returns the index of the shape whose label was tapped; -1 if the element isn't a label. */
  indexOf(element: EventTarget | null) {
    return this.labelsByElement.get(element)?.index ?? -1
  }

  override onAdd(map: LeafletMap) {
    this.getPane()!.append(this.element)
    this.canvas.on('update', this.showLabels)
    map.on('zoomstart', this.clear)
    this.showLabels()
    return this
  }

  override onRemove(map: LeafletMap) {
    map.off('zoomstart', this.clear)
    this.canvas.off('update', this.showLabels)
    this.element.remove()
    return this
  }

  private readonly clear = () => {
    this.labelsByElement.clear()
    this.element.replaceChildren()
  }

  private readonly showLabels = () => {
    this.clear()
    const zoom = this._map.getZoom()
    if (this.roomCache?.zoom !== zoom) this.roomCache = { zoom, labels: this.findLabelsWithRoom() }
    const origin = this._map.getPixelOrigin()
    for (const { x, y, label } of this.roomCache.labels) {
      const [left, top] = [x - origin.x, y - origin.y] as const
      if (this.canvas.drawnBounds?.contains([left, top])) this.addLabel(label, left, top)
    }
  }

  /**
   * Returns the labels that have room, even outside the view, so that the same ones stay visible while the map moves.
   */
  private findLabelsWithRoom(): PlacedLabel[] {
    const pxPerDegree = this._map.project([0, 1]).x - this._map.project([0, 0]).x
    const centreGrid = new CollisionGrid()
    const candidates = this.labels.map((label) => {
      const { x, y } = this._map.project(toLatLng(label.centre))
      centreGrid.add({ x, y, width: 1, height: 1 })
      const width = estimateWidth(label.text)
      return {
        x,
        y,
        label,
        box: { x: x - width / 2, y: y - labelHeightPx / 2, width, height: labelHeightPx },
      }
    })
    const labelGrid = new CollisionGrid()
    return candidates.filter(({ label, box }) => {
      // A label that covers several neighbouring plots wouldn't identify any of them.
      const isClear =
        label.widthDegrees * pxPerDegree > box.width / 2 || !centreGrid.hasOverlaps(box, 2)
      return isClear && labelGrid.addIfFree(box)
    })
  }

  private addLabel(label: Label, x: number, y: number) {
    const text = document.createElement('span')
    text.textContent = label.text
    text.style.left = `${x}px`
    text.style.top = `${y}px`
    this.labelsByElement.set(text, label)
    this.element.append(text)
  }
}
