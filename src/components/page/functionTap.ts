import type { FunctionMenuItem } from '@/api/platform/homeCalls'
import { toast } from '@/app/messages'
import { navigateTo, openLink } from '@/app/pageStack'
import { requireLogin } from '../person/loginPrompt'

/** Result of a tap on a function: a tip, a request to log in, a hosted web page, or a page of the app. */
export type TapOutcome =
  | { tip: string }
  | { login: 'missing' }
  | { hostedUrl: string; isIntercept: number }
  | { link: string }

/** Functions that need a login, whatever `isIntercept` the server sends. */
const loginRequiredFunctions = ['产权资源', '返乡创业']

/** Returns the outcome of a tap on a function: a page, a tip, or a request to log in. */
export function getFunctionTapOutcome(
  { name, jumpLink, jumpType, isIntercept, tip }: FunctionMenuItem,
  hasLogin: boolean,
): TapOutcome {
  if (Number(isIntercept) === 1 && !hasLogin) return { login: 'missing' }
  if (jumpType === 'H5') return { hostedUrl: jumpLink, isIntercept }
  if (name === '村社信息') return { link: '/pages/villageInfo/home/index' }
  if (loginRequiredFunctions.includes(name) && !hasLogin) return { login: 'missing' }
  return jumpLink ? { link: jumpLink } : { tip }
}

/** Like `getFunctionTapOutcome`, for the home menu: an entry without a link always shows its tip. */
export const getMenuTapOutcome = (menuItem: FunctionMenuItem, hasLogin: boolean): TapOutcome =>
  menuItem.jumpLink ? getFunctionTapOutcome(menuItem, hasLogin) : { tip: menuItem.tip }

const open = (outcome: { hostedUrl: string; isIntercept: number } | { link: string }) => {
  if ('link' in outcome) openLink(outcome.link, { isOwnLink: true })
  else {
    const { hostedUrl: url, isIntercept } = outcome
    void navigateTo('/pages/webview/functionWebview', { url, isIntercept })
  }
}

export function handleTapOutcome(outcome: TapOutcome) {
  if ('tip' in outcome) toast(outcome.tip)
  else if ('login' in outcome) requireLogin()
  else open(outcome)
}
