/*
 * Draws on the pad with simulated pointer events and checks the recorded canvas calls and the
 * `hasDrawing` events. It then exports a signature while two pages each contain a pad, to show
 * that `exportCanvas` picks the uncovered one.
 */
import { type DOMWrapper, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { exportCanvas } from './canvasFile'
import { fakeCanvas } from './fakeCanvas'
import SignaturePad from './SignaturePad.vue'

// The test DOM lacks pointer capture and layout. With the rectangle at 0, 0 and equal sizes of
// 100, pointer coordinates match positions on the pad.
beforeEach(() => {
  HTMLCanvasElement.prototype.setPointerCapture = () => {}
  for (const side of ['clientWidth', 'clientHeight'] as const)
    vi.spyOn(HTMLCanvasElement.prototype, side, 'get').mockReturnValue(100)
  vi.spyOn(HTMLCanvasElement.prototype, 'getBoundingClientRect').mockReturnValue(
    new DOMRect(0, 0, 100, 100),
  )
})

/**
 * A single point gives a press and a release without a move, which is a tap and not a stroke.
 */
async function touch(pad: Pick<DOMWrapper<Element>, 'trigger'>, ...points: [number, number][]) {
  const toEvent = ([clientX, clientY]: [number, number]) => ({ pointerId: 1, clientX, clientY })
  const [first, ...rest] = points
  await pad.trigger('pointerdown', toEvent(first!))
  for (const point of rest) await pad.trigger('pointermove', toEvent(point))
  await pad.trigger('pointerup', toEvent(points.at(-1)!))
}

test('doesn’t connect separate strokes, and emits after each touch whether the pad has a stroke', async () => {
  const { calls } = fakeCanvas()
  const pad = mount(SignaturePad)
  await touch(pad.get('canvas'), [10, 10])
  await touch(pad.get('canvas'), [20, 20], [30, 30])
  await touch(pad.get('canvas'), [50, 50], [60, 60])
  expect(pad.emitted('hasDrawing')).toEqual([[false], [true], [true]])
  // The tap at 10, 10 leaves no line, and the release at the last point of a stroke doesn't draw
  // to it a second time.
  expect(calls('lineTo').map(({ args }) => args)).toEqual([
    [20, 20],
    [30, 30],
    [50, 50],
    [60, 60],
  ])
  expect(calls('stroke')[0]?.style).toMatchObject({ strokeStyle: '#000', lineWidth: 2 })
  ;(pad.vm as { clear: () => void }).clear()
  expect(pad.emitted('hasDrawing')?.at(-1)).toEqual([false])
})

test('exports the signature of the top page, not of a page below it', async () => {
  const { toBlob } = fakeCanvas()
  document.body.innerHTML =
    '<div class="page covered"><div></div></div><div class="page"><div></div></div>'
  const pads = [...document.querySelectorAll('.page div')].map((attachTo) =>
    mount(SignaturePad, { attachTo }),
  )
  const signature = await exportCanvas('signatureCanvas')
  expect(signature.name).toMatch(/\.png$/)
  // `contexts` holds the `this` of each call, so this proves which canvas was exported, and that
  // it happened once.
  expect(toBlob.mock.contexts).toEqual([pads[1]?.element])
})
