import { expect, test } from 'vitest'
import type { FunctionMenuItem } from '@/api/platform/homeCalls'
import { getFunctionTapOutcome, getMenuTapOutcome, type TapOutcome } from './functionTap'

const menuItem = (fields: Partial<FunctionMenuItem>): FunctionMenuItem => ({
  name: '农村金融',
  description: '',
  url: '',
  jumpLink: '/pages/finance/home/index',
  jumpType: 'APP',
  isIntercept: 0,
  tip: '',
  ...fields,
})
const login = { login: 'missing' } as const
const page = (link: string) => ({ link })
const village = page('/pages/villageInfo/home/index')

test.each<[string, Partial<FunctionMenuItem>, loggedOut: TapOutcome, loggedIn: TapOutcome]>([
  [
    'a function for everyone',
    {},
    page('/pages/finance/home/index'),
    page('/pages/finance/home/index'),
  ],
  [
    'a function without a link',
    { jumpLink: '', tip: '暂未开放', isIntercept: 1 },
    ...sameOutcomes({ tip: '暂未开放' }),
  ],
  ['a function that needs a login', { jumpLink: '/a', isIntercept: 1 }, login, page('/a')],
  [
    'a hosted web page',
    { jumpLink: '/h5?x=5%', jumpType: 'H5' },
    ...sameOutcomes({ hostedUrl: '/h5?x=5%', isIntercept: 0 }),
  ],
  ['村社信息', { name: '村社信息', jumpLink: '/a' }, village, village],
  ['产权资源', { name: '产权资源', jumpLink: '/a' }, login, page('/a')],
  ['返乡创业', { name: '返乡创业', jumpLink: '/a' }, login, page('/a')],
])(
  'a tap on %s has the expected result, both logged out and logged in',
  (_, fields, loggedOutOutcome, loggedInOutcome) => {
    expect(getMenuTapOutcome(menuItem(fields), false)).toEqual(loggedOutOutcome)
    expect(getMenuTapOutcome(menuItem(fields), true)).toEqual(loggedInOutcome)
  },
)

function sameOutcomes(outcome: TapOutcome): [TapOutcome, TapOutcome] {
  return [outcome, outcome]
}

test('outside the home menu, an entry that has no link and needs no login shows its tip, but "村社信息" opens its page', () => {
  expect(getFunctionTapOutcome(menuItem({ name: '村社信息', jumpLink: '' }), false)).toEqual(
    village,
  )
  expect(getFunctionTapOutcome(menuItem({ jumpLink: '', tip: '暂未开放' }), false)).toEqual({
    tip: '暂未开放',
  })
})
