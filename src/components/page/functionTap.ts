import type { FunctionMenuItem } from '@/api/platform/homeCalls'
import { toast } from '@/app/messages'
import { navigateTo, openLink } from '@/app/pageStack'
import { requireLogin } from '../person/loginPrompt'

export type TapOutcome =
  | { tip: string }
  | { login: 'missing' }
  | { hosted: string; isIntercept: number }
  | { link: string }

/** Functions that need a login, whatever the server says. */
const alwaysWithLogin = ['产权资源', '返乡创业']

/** Returns the outcome of a tap on a function: a page, a tip, or a request to log in. */
export function functionTapOutcome(
  { name, jumpLink, jumpType, isIntercept, tip }: FunctionMenuItem,
  hasLogin: boolean,
): TapOutcome {
  if (Number(isIntercept) === 1 && !hasLogin) return { login: 'missing' }
  if (jumpType === 'H5') return { hosted: jumpLink, isIntercept }
  if (name === '村社信息') return { link: '/pages/villageInfo/home/index' }
  if (alwaysWithLogin.includes(name) && !hasLogin) return { login: 'missing' }
  return jumpLink ? { link: jumpLink } : { tip }
}

/** Returns the outcome of a tap on an entry of the home menu. */
export const menuTapOutcome = (entry: FunctionMenuItem, hasLogin: boolean): TapOutcome =>
  entry.jumpLink ? functionTapOutcome(entry, hasLogin) : { tip: entry.tip }

const open = (outcome: { hosted: string; isIntercept: number } | { link: string }) => {
  if ('link' in outcome) openLink(outcome.link, { isOwnLink: true })
  else {
    const { hosted: url, isIntercept } = outcome
    void navigateTo('/pages/webview/functionWebview', { url, isIntercept })
  }
}

export function handleTapOutcome(outcome: TapOutcome) {
  if ('tip' in outcome) toast(outcome.tip)
  else if ('login' in outcome) requireLogin()
  else open(outcome)
}
