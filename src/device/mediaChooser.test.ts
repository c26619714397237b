/*
 * Tests the chooser in a browser without a real file dialog. The mocked `click` of the file input
 * either fires `change` or `cancel` at once or does nothing, as in an old web view. The mocked
 * `runOutsideApp` just runs its task and reports the end to `onTaskEnd`, so the last test can tell
 * the user's return from the arrival of the files.
 */
import { expect, test, vi } from 'vitest'
import { chooser } from './mediaChooser'

const onTaskEnd = vi.hoisted(() => vi.fn())
vi.mock('./appShell', () => ({
  runOutsideApp: (task: () => Promise<unknown>) => task().finally(onTaskEnd),
}))

/** Makes the browser's file chooser return these files. Without files, the user cancels it. */
function mockFileChooser(files: File[]) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    // The native `files` property accepts only a `FileList`, so an own property on the element
    // hides it.
    Object.defineProperty(this, 'files', { value: files })
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
}

const photo = (name: string) => new File(['x'], name, { type: 'image/png' })

test('in a browser, returns all chosen files, each with a URL for display', async () => {
  mockFileChooser([photo('a.png'), photo('b.png')])
  // Two files come back despite `count: 1`, because the count only decides whether the input is
  // `multiple`; the result isn't shortened.
  const chosen = await chooser.pickMedia({ kind: 'picture', source: 'album', count: 1 })
  expect(chosen.map(({ name }) => name)).toEqual(['a.png', 'b.png'])
  expect(chosen[0]?.address).toMatch(/^blob:/)
})

test('a cancelled file chooser returns no files and removes its input', async () => {
  mockFileChooser([])
  expect(await chooser.pickFiles()).toEqual([])
  expect(document.querySelector('input')).toBeNull()
})

test('in old web views without a cancel event, returning to the app ends the wait, but late files are still accepted', async () => {
  const { fromAsync } = Object.getOwnPropertyDescriptors(Array) as {
    fromAsync?: PropertyDescriptor
  }
  // While this function exists, `waitForUserReturn` never resolves. It is put back at the end of
  // the test.
  Reflect.deleteProperty(Array, 'fromAsync')
  vi.useFakeTimers()
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => undefined)
  const focusSpy = vi.spyOn(document, 'hasFocus').mockReturnValue(false)
  const cancelledFiles = chooser.pickFiles()
  // Opening a second chooser resolves the first one with an empty list.
  const lateFiles = chooser.pickFiles()
  expect(await cancelledFiles).toEqual([])
  // The first task has ended by now, so the counter starts again for the second one.
  onTaskEnd.mockClear()
  // The permission dialog comes first. Closing it doesn't count as the user's return.
  for (const hasFocus of [false, true]) {
    focusSpy.mockReturnValue(hasFocus)
    dispatchEvent(new Event('focus'))
    // The focus is checked one second after the event. In the first round the document has no
    // focus then, so the wait goes on.
    await vi.advanceTimersByTimeAsync(1000)
    expect(onTaskEnd).toHaveBeenCalledTimes(hasFocus ? 1 : 0)
  }
  // The first input is already removed, so this is the one still waiting for its files.
  const input = document.querySelector('input')!
  Object.defineProperty(input, 'files', { value: [photo('late.png')] })
  input.dispatchEvent(new Event('change'))
  expect(await lateFiles).toMatchObject([{ name: 'late.png' }])
  vi.useRealTimers()
  if (fromAsync) Object.defineProperty(Array, 'fromAsync', fromAsync)
})
