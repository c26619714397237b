import { expect, test, vi } from 'vitest'
import { chooser } from './mediaChooser'

/** Answers the next browser chooser as its user would. */
function answerWith(files: File[]) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    Object.defineProperty(this, 'files', { value: files })
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
}

const photo = (name: string) => new File(['x'], name, { type: 'image/png' })

test('all that was chosen, each file with an address to show it by', async () => {
  answerWith([photo('a.png'), photo('b.png')])
  const chosen = await chooser.media({ kind: 'picture', source: 'album', count: 1 })
  expect(chosen.map(({ name }) => name)).toEqual(['a.png', 'b.png'])
  expect(chosen[0]?.address).toMatch(/^blob:/)
})

test('a cancelled chooser answers with nothing and leaves nothing behind', async () => {
  answerWith([])
  expect(await chooser.files()).toEqual([])
  expect(document.querySelector('input')).toBeNull()
})

test('an old web view tells of no cancelled choice: it ends once the user is back', async () => {
  const { fromAsync } = Object.getOwnPropertyDescriptors(Array) as {
    fromAsync?: PropertyDescriptor
  }
  Reflect.deleteProperty(Array, 'fromAsync')
  vi.useFakeTimers()
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => undefined)
  const away = vi.spyOn(document, 'hasFocus').mockReturnValue(false)
  const ended = vi.fn()
  void chooser.files().then(ended)
  // The question for a permission comes first, and its end is no return.
  for (const returned of [false, true]) {
    away.mockReturnValue(returned)
    dispatchEvent(new Event('focus'))
    await vi.advanceTimersByTimeAsync(1000)
    expect(ended).toHaveBeenCalledTimes(returned ? 1 : 0)
  }
  expect(ended).toHaveBeenCalledWith([])
  vi.useRealTimers()
  if (fromAsync) Object.defineProperty(Array, 'fromAsync', fromAsync)
})
