import { expect, test } from 'vitest'
import type { FunctionMenuItem } from '@/api/platform/homeCalls'
import { functionTapOutcome, menuTapOutcome, type TapOutcome } from './functionTap'

const entry = (particulars: Partial<FunctionMenuItem>): FunctionMenuItem => ({
  name: '农村金融',
  description: '',
  url: '',
  jumpLink: '/pages/finance/home/index',
  jumpType: 'APP',
  isIntercept: 0,
  tip: '',
  ...particulars,
})
const login = { login: 'missing' } as const
const page = (link: string) => ({ link })
const village = page('/pages/villageInfo/home/index')

test.each<[string, Partial<FunctionMenuItem>, guest: TapOutcome, member: TapOutcome]>([
  ['an open page', {}, page('/pages/finance/home/index'), page('/pages/finance/home/index')],
  ['no link yet', { jumpLink: '', tip: '暂未开放', isIntercept: 1 }, ...same({ tip: '暂未开放' })],
  ['a page for members', { jumpLink: '/a', isIntercept: 1 }, login, page('/a')],
  [
    'a hosted page',
    { jumpLink: '/h5?x=5%', jumpType: 'H5' },
    ...same({ hosted: '/h5?x=5%', isIntercept: 0 }),
  ],
  ['村社信息', { name: '村社信息', jumpLink: '/a' }, village, village],
  ['产权资源', { name: '产权资源', jumpLink: '/a' }, login, page('/a')],
  ['返乡创业', { name: '返乡创业', jumpLink: '/a' }, login, page('/a')],
])('a tap on %s, logged out and logged in', (_, particulars, guest, member) => {
  expect(menuTapOutcome(entry(particulars), false)).toEqual(guest)
  expect(menuTapOutcome(entry(particulars), true)).toEqual(member)
})

function same(outcome: TapOutcome): [TapOutcome, TapOutcome] {
  return [outcome, outcome]
}

test('outside the home menu the village list needs no link, and other functions without a link show their tip', () => {
  expect(functionTapOutcome(entry({ name: '村社信息', jumpLink: '' }), false)).toEqual(village)
  expect(functionTapOutcome(entry({ jumpLink: '', tip: '暂未开放' }), false)).toEqual({
    tip: '暂未开放',
  })
})
