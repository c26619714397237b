import { computed, reactive, shallowRef } from 'vue'
import { toast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import { type Geometry, isInside } from '../engine/mapGeometry'
import { crossesItself, cutHole } from './outlineCrossing'

export type ShapeType = Geometry['type']

/**
 * 'choose': the user chooses a shape type; 'draw': taps the points; 'adjust': drags single vertices; 'move': drags the
 * whole shape; 'cut': taps the points of a hole.
 */
type DrawingStep = 'idle' | 'choose' | 'draw' | 'adjust' | 'move' | 'cut'

const minPointCounts = { Point: 1, LineString: 2, Polygon: 3 }

/** State of a shape that the user draws or edits, until it is saved. */
export function useShapeDraft(allowedTypes: () => ShapeType[]) {
  const step = shallowRef<DrawingStep>('idle')
  const type = shallowRef<ShapeType>('Polygon')
  /** The points that the user has tapped so far, for a new shape or a hole. */
  const path = shallowRef<LonLat[]>([])
  const shape = shallowRef<Geometry>()
  /** The state before each change of the shape, latest last. */
  const undoHistory = shallowRef<{ type: ShapeType; shape?: Geometry; path: LonLat[] }[]>([])

  /** Whether leaving would lose unsaved changes. */
  const isChanged = computed(() => path.value.length > 0 || undoHistory.value.length > 0)
  /** While a hole is being drawn, only its points can be undone, not the shape around it. */
  const canUndo = computed(() => (step.value === 'cut' ? path.value.length > 0 : isChanged.value))
  const canFinish = computed(
    () => path.value.length >= minPointCounts[step.value === 'cut' ? 'Polygon' : type.value],
  )

  function goTo(nextStep: DrawingStep) {
    path.value = []
    step.value = nextStep
  }

  function chooseType(chosen: ShapeType) {
    type.value = chosen
    goTo('draw')
  }

  function startDrawing() {
    const [first, ...others] = allowedTypes()
    if (first && !others.length) chooseType(first)
    else goTo('choose')
  }

  /** Cancels a drawing, and restores the shape that it was going to replace, with the earlier changes of that shape. */
  function cancel() {
    const index = undoHistory.value.findLastIndex((state) => state.shape)
    if (index >= 0) ({ type: type.value, shape: shape.value } = undoHistory.value[index]!)
    undoHistory.value = undoHistory.value.slice(0, Math.max(index, 0))
    goTo(index < 0 ? 'idle' : 'adjust')
  }

  function changeShape(newShape: Geometry | undefined) {
    undoHistory.value = [
      ...undoHistory.value,
      { type: type.value, shape: shape.value, path: path.value },
    ]
    shape.value = newShape
  }

  function loadShape(geometry: Geometry) {
    shape.value = geometry
    undoHistory.value = []
    goTo('adjust')
  }

  function removeShape() {
    changeShape(undefined)
    startDrawing()
  }

  function tap(point: LonLat) {
    if (step.value !== 'draw' && step.value !== 'cut') return
    const outline = shape.value?.type === 'Polygon' ? shape.value.coordinates[0]! : []
    if (step.value === 'cut' && !isInside(point, outline)) {
      toast('裁切点必须在多边形内部')
      return goTo('adjust')
    }
    if (step.value === 'draw' && type.value === 'Point') {
      changeShape({ type: 'Point', coordinates: point })
      return goTo('adjust')
    }
    const newPath = [...path.value, point]
    const isClosed = step.value === 'cut' || type.value === 'Polygon'
    if (isClosed && crossesItself(newPath, false)) return toast('边界线不能交叉，请换个位置点击')
    path.value = newPath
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
    // Undoes "完成": the user can continue the drawing.
    if (!previousState.shape) path.value = previousState.path
  }

  function finish() {
    if (!canFinish.value) return
    const points = path.value
    if (step.value === 'cut') return finishCut(points)
    if (type.value === 'Polygon' && crossesItself(points, true))
      return toast('首尾相连后边界线会交叉，请撤销后重画')
    if (type.value === 'LineString') changeShape({ type: 'LineString', coordinates: points })
    else changeShape({ type: 'Polygon', coordinates: [points] })
    goTo('adjust')
  }

  function finishCut(hole: LonLat[]) {
    if (shape.value?.type !== 'Polygon') return
    const coordinates = cutHole(shape.value.coordinates, hole)
    if (!coordinates) return toast('裁切线越过了边界，图形会被分成几块，请撤销后重画')
    changeShape({ type: 'Polygon', coordinates })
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
    startDrawing,
    chooseType,
    cancel,
    loadShape,
    changeShape,
    removeShape,
    tap,
    undo,
    finish,
    goTo,
  })
}

export type ShapeDraft = ReturnType<typeof useShapeDraft>
