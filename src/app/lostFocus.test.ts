import { expect, test, vi } from 'vitest'
import { catchFocus } from './lostFocus'

catchFocus()

const at = (selector: string) => document.querySelector<HTMLElement>(selector)!
/** Waits for `catchFocus`, which reacts to a change in the next task. */
const rest = () => new Promise((resolve) => setTimeout(resolve, 20))
const rows = ['甲', '乙', '丙'].map(
  (name) => `<li><button>${name}</button><button>删除</button></li>`,
)

test.each<[string, string, () => unknown, string | undefined]>([
  ['a row is deleted', 'li:nth-child(2) button', () => at('li:nth-child(2)').remove(), '丙'],
  ['the last row is deleted', 'li:last-child button', () => at('li:last-child').remove(), '乙'],
  ['no row is left', 'li button', () => at('ul').replaceChildren(), '添加'],
  [
    'the next choices still load',
    'li button',
    async () => {
      at('ul').innerHTML = '<li aria-busy="true">加载中</li>'
      await rest()
      at('ul').innerHTML = '<li><input></li><li><button>丁</button></li>'
    },
    '丁',
  ],
  [
    'a page opens',
    'li button',
    () => {
      at('.page').classList.add('covered')
      at('main').insertAdjacentHTML('beforeend', '<section class="page"><h1>新页</h1></section>')
    },
    '新页',
  ],
  [
    'a sheet has closed that a field had opened',
    '[role=dialog] button',
    () => at('[role=dialog]').remove(),
    '名单',
  ],
  [
    'something was sent, and refused',
    'li button',
    async () => {
      at('ul').inert = true
      at('li button').blur()
      await rest()
      at('ul').inert = false
    },
    '甲',
  ],
  ['somebody has only let go of a row', 'li button', () => at('li button').blur(), undefined],
])('when %s, the focus is where the user listens on', async (_, held, act, heard) => {
  document.body.innerHTML = `<main><section class="page"><div class="frame"><h1>名单</h1>
    <div><button>添加</button><ul>${rows.join('')}</ul></div>
    <div role="dialog"><button>确定</button></div></div></section></main>`
  at(held).focus()
  await act()
  await rest()
  const { activeElement, body } = document
  expect(activeElement === body ? undefined : activeElement?.textContent).toBe(heard)
})

test('while nothing can take the focus, no change lets the page be searched for it', async () => {
  document.body.innerHTML = `<main><section><ul>${rows.join('')}</ul></section></main>`
  at('li button').focus()
  at('section').inert = true
  at('li').remove()
  const looks = vi.spyOn(Element.prototype, 'checkVisibility')
  await rest()
  at('main').append('新消息')
  await rest()
  expect(looks).not.toHaveBeenCalled()
})
