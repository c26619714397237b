import { expect, test, vi } from 'vitest'
import { chooser } from './mediaChooser'

const onTaskEnd = vi.hoisted(() => vi.fn())
vi.mock('./appShell', () => ({
  outsideApp: (task: () => Promise<unknown>) => task().finally(onTaskEnd),
}))

/** Makes the browser's next file chooser return these files, or cancels it. */
function mockFileChooser(files: File[]) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    Object.defineProperty(this, 'files', { value: files })
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
}

const photo = (name: string) => new File(['x'], name, { type: 'image/png' })

test('all that was chosen, each file with an address to show it by', async () => {
  mockFileChooser([photo('a.png'), photo('b.png')])
  const chosen = await chooser.media({ kind: 'picture', source: 'album', count: 1 })
  expect(chosen.map(({ name }) => name)).toEqual(['a.png', 'b.png'])
  expect(chosen[0]?.address).toMatch(/^blob:/)
})

test('a cancelled chooser answers with nothing and leaves nothing behind', async () => {
  mockFileChooser([])
  expect(await chooser.files()).toEqual([])
  expect(document.querySelector('input')).toBeNull()
})

test('an old web view tells of no cancelled choice: the app goes on, and a late file still comes', async () => {
  const { fromAsync } = Object.getOwnPropertyDescriptors(Array) as {
    fromAsync?: PropertyDescriptor
  }
  Reflect.deleteProperty(Array, 'fromAsync')
  vi.useFakeTimers()
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => undefined)
  const focusSpy = vi.spyOn(document, 'hasFocus').mockReturnValue(false)
  const cancelled = chooser.files()
  const late = chooser.files()
  expect(await cancelled).toEqual([])
  onTaskEnd.mockClear()
  // The permission dialog comes first. Its end does not count as a return.
  for (const returned of [false, true]) {
    focusSpy.mockReturnValue(returned)
    dispatchEvent(new Event('focus'))
    await vi.advanceTimersByTimeAsync(1000)
    expect(onTaskEnd).toHaveBeenCalledTimes(returned ? 1 : 0)
  }
  const input = document.querySelector('input')!
  Object.defineProperty(input, 'files', { value: [photo('late.png')] })
  input.dispatchEvent(new Event('change'))
  expect(await late).toMatchObject([{ name: 'late.png' }])
  vi.useRealTimers()
  if (fromAsync) Object.defineProperty(Array, 'fromAsync', fromAsync)
})
