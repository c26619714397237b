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
