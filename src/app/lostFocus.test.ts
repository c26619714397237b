import { expect, test, vi } from 'vitest'
import { restoreLostFocus } from './lostFocus'

restoreLostFocus()

const getElement = (selector: string) => document.querySelector<HTMLElement>(selector)!
/** Waits for `restoreLostFocus`, which reacts to a change in the next task. */
const waitForFocus = () => new Promise((resolve) => setTimeout(resolve, 20))
const rows = ['甲', '乙', '丙'].map(
  (name) => `<li><button>${name}</button><button>删除</button></li>`,
)

test.each<[string, string, () => unknown, string | undefined]>([
  [
    'a row is deleted',
    'li:nth-child(2) button',
    () => getElement('li:nth-child(2)').remove(),
    '丙',
  ],
  [
    'the last row is deleted',
    'li:last-child button',
    () => getElement('li:last-child').remove(),
    '乙',
  ],
  ['all rows are deleted', 'li button', () => getElement('ul').replaceChildren(), '添加'],
  [
    'a list is replaced, first by a loading text',
    'li button',
    async () => {
      getElement('ul').innerHTML = '<li aria-busy="true">加载中</li>'
      await waitForFocus()
      getElement('ul').innerHTML = '<li><input></li><li><button>丁</button></li>'
    },
    '丁',
  ],
  [
    'a page opens',
    'li button',
    () => {
      getElement('.page').classList.add('covered')
      getElement('main').insertAdjacentHTML(
        'beforeend',
        '<section class="page"><h1>新页</h1></section>',
      )
    },
    '新页',
  ],
  ['a sheet closes', '[role=dialog] button', () => getElement('[role=dialog]').remove(), '名单'],
  [
    'a list was inert during a request',
    'li button',
    async () => {
      getElement('ul').inert = true
      getElement('li button').blur()
      await waitForFocus()
      getElement('ul').inert = false
    },
    '甲',
  ],
  [
    'an element that still exists loses the focus',
    'li button',
    () => getElement('li button').blur(),
    undefined,
  ],
])(
  'when %s, the focus is where a screen reader user expects it',
  async (_, focusedSelector, changePage, focusedText) => {
    document.body.innerHTML = `<main><section class="page"><div class="frame"><h1>名单</h1>
    <div><button>添加</button><ul>${rows.join('')}</ul></div>
    <div role="dialog"><button>确定</button></div></div></section></main>`
    getElement(focusedSelector).focus()
    await changePage()
    await waitForFocus()
    const { activeElement, body } = document
    expect(activeElement === body ? undefined : activeElement?.textContent).toBe(focusedText)
  },
)

test('while the page is inert, DOM changes don’t start a search for a control to focus', async () => {
  document.body.innerHTML = `<main><section><ul>${rows.join('')}</ul></section></main>`
  getElement('li button').focus()
  getElement('section').inert = true
  getElement('li').remove()
  const visibilitySpy = vi.spyOn(Element.prototype, 'checkVisibility')
  await waitForFocus()
  getElement('main').append('新消息')
  await waitForFocus()
  expect(visibilitySpy).not.toHaveBeenCalled()
})
