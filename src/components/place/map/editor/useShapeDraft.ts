import { computed, reactive, shallowRef } from 'vue'
import { toast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import { type Geometry, isInside } from '../engine/mapGeometry'
import { crossesItself, cutHole } from './outlineCrossing'

export type ShapeType = Geometry['type']

/**
 * Steps of a drawing: choosing its type, tapping its points, adjusting it, moving it as a whole, and tapping a hole
 * into it.
 */
type DrawingStep = 'idle' | 'choose' | 'draw' | 'adjust' | 'move' | 'cut'

const minPoints = { Point: 1, LineString: 2, Polygon: 3 }

/** State of one shape, from the first tap until it is saved. */
export function useShapeDraft(allowedTypes: () => ShapeType[]) {
  const step = shallowRef<DrawingStep>('idle')
  const type = shallowRef<ShapeType>('Polygon')
  /** The points tapped so far, of a new shape or of a hole. */
  const path = shallowRef<LonLat[]>([])
  const shape = shallowRef<Geometry>()
  /** Undo history: the state before each change of the shape, latest last. */
  const undoHistory = shallowRef<{ type: ShapeType; shape?: Geometry; path: LonLat[] }[]>([])

  /** Whether leaving would lose unsaved changes. */
  const isChanged = computed(() => path.value.length > 0 || undoHistory.value.length > 0)
  /** While a hole is being drawn, only its points can be undone, not the shape around it. */
  const canUndo = computed(() => (step.value === 'cut' ? path.value.length > 0 : isChanged.value))
  const canFinish = computed(
    () => path.value.length >= minPoints[step.value === 'cut' ? 'Polygon' : type.value],
  )

  function goTo(next: DrawingStep) {
    path.value = []
    step.value = next
  }

  function choose(chosen: ShapeType) {
    type.value = chosen
    goTo('draw')
  }

  function start() {
    const [first, ...others] = allowedTypes()
    if (first && !others.length) choose(first)
    else goTo('choose')
  }

  /** Cancels a drawing and restores the shape it would replace. */
  function cancel() {
    const previousShape = undoHistory.value.findLast((state) => state.shape)?.shape
    if (previousShape) return load(previousShape)
    undoHistory.value = []
    goTo('idle')
  }

  function change(next: Geometry | undefined) {
    undoHistory.value = [
      ...undoHistory.value,
      { type: type.value, shape: shape.value, path: path.value },
    ]
    shape.value = next
  }

  function load(geometry: Geometry) {
    shape.value = geometry
    undoHistory.value = []
    goTo('adjust')
  }

  function remove() {
    change(undefined)
    start()
  }

  function tap(point: LonLat) {
    if (step.value !== 'draw' && step.value !== 'cut') return
    const outline = shape.value?.type === 'Polygon' ? shape.value.coordinates[0]! : []
    if (step.value === 'cut' && !isInside(point, outline)) {
      toast('裁切点必须在多边形内部')
      return goTo('adjust')
    }
    if (step.value === 'draw' && type.value === 'Point') {
      change({ type: 'Point', coordinates: point })
      return goTo('adjust')
    }
    const next = [...path.value, point]
    const encloses = step.value === 'cut' || type.value === 'Polygon'
    if (encloses && crossesItself(next, false)) return toast('边界线不能交叉，请换个位置点击')
    path.value = next
  }

  function undo() {
    if (!canUndo.value) return
    if (path.value.length) {
      path.value = path.value.slice(0, -1)
      return
    }
    const previousState = undoHistory.value.at(-1)!
    undoHistory.value = undoHistory.value.slice(0, -1)
    ;({ type: type.value, shape: shape.value } = previousState)
    goTo(previousState.shape ? 'adjust' : 'draw')
    // Continues a drawing that was finished too early.
    if (!previousState.shape) path.value = previousState.path
  }

  function finish() {
    if (!canFinish.value) return
    const points = path.value
    if (step.value === 'cut') return finishCut(points)
    if (type.value === 'Polygon' && crossesItself(points, true))
      return toast('首尾相连后边界线会交叉，请撤销后重画')
    if (type.value === 'LineString') change({ type: 'LineString', coordinates: points })
    else change({ type: 'Polygon', coordinates: [points] })
    goTo('adjust')
  }

  function finishCut(hole: LonLat[]) {
    if (shape.value?.type !== 'Polygon') return
    const coordinates = cutHole(shape.value.coordinates, hole)
    if (!coordinates) return toast('裁切线越过了边界，图形会被分成几块，请撤销后重画')
    change({ type: 'Polygon', coordinates })
    goTo('adjust')
  }

  return reactive({
    step,
    type,
    path,
    shape,
    isChanged,
    canUndo,
    canFinish,
    start,
    choose,
    cancel,
    load,
    change,
    remove,
    tap,
    undo,
    finish,
    goTo,
  })
}

export type ShapeDraft = ReturnType<typeof useShapeDraft>
