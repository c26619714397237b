import { expect, test, vi } from 'vitest'
import type { OpenPage } from './browserHistory'
import type { Route } from './featurePackage'
import { setPages } from './pageLoader'
import * as pages from './pageStack'

let triggerTravel: (stack: OpenPage[] | undefined) => void = () => undefined
const travelTo = vi.hoisted(() => vi.fn())
const pushEntry = vi.hoisted(() => vi.fn())
const stepBack = vi.hoisted(() => vi.fn())
vi.mock('./browserHistory', () => ({
  getStoredPages: () => undefined,
  getStartRoute: () => '',
  onTravel: (listener: typeof triggerTravel) => (triggerTravel = listener),
  pushEntry,
  replaceEntry: vi.fn(),
  stepBack,
  travelTo,
}))

const page = () => Promise.resolve({})
const startupRoutes = {
  home: { page, tab: true },
  mine: { page, tab: true },
  list: { page },
  form: { page },
} as const
const openPage = (route: string) => pages.navigateTo(`/${route}` as Route)
const waitForNavigation = () => new Promise((resolve) => setTimeout(resolve))

test('navigation calls and the back key open, close and reuse pages', async () => {
  setPages({ startupRoutes })
  await pages.initPageStack('home')
  const onTabSwitch = vi.fn()
  pages.beforeTabSwitch(onTabSwitch)

  await openPage('list')
  const list = pages.topPage.value
  const onShowHook = vi.fn()
  list?.onShow.add(onShowHook)
  await openPage('form')
  expect(pages.getOpenRoutes()).toEqual(['home', 'list', 'form'])

  // A page may handle the back key itself; the history then returns to where it was.
  pages.topPage.value?.onBack.push(() => true)
  triggerTravel([...'ab'].map((id) => ({ id, route: 'list', query: {} })))
  await waitForNavigation()
  expect(travelTo).toHaveBeenLastCalledWith(3)
  expect(pages.getOpenRoutes()).toHaveLength(3)

  await pages.navigateBack()
  expect(pages.topPage.value).toBe(list)
  expect(onShowHook).toHaveBeenCalledTimes(1)

  // Opening a tab's route switches to its existing page and closes the pages above.
  const home = pages.mountedPages.value.find(({ route }) => route === 'home')
  await openPage('mine')
  expect(onTabSwitch).toHaveBeenCalledWith('mine')
  await pages.switchTab('/home' as Route)
  expect(pages.topPage.value).toBe(home)
  expect(pages.getOpenRoutes()).toEqual(['home'])
  expect(pages.handleBackKey()).toBe(false)

  // If the back key closes something on a tab, such as a popup, the tab stays open.
  home?.onBack.push(() => !!home.onBack.pop())
  expect(pages.handleBackKey()).toBe(true)
  await waitForNavigation()
  expect(pages.topPage.value).toBe(home)

  // A new history entry removes the forward entries.
  await pages.reLaunch('/form' as Route)
  expect(pages.mountedPages.value.map(({ route }) => route)).toEqual(['form'])
  expect(travelTo).toHaveBeenLastCalledWith(0)
  expect(pushEntry).toHaveBeenLastCalledWith([expect.objectContaining({ route: 'form' })])
  await pages.navigateBack()
  expect(pages.getOpenRoutes()).toEqual(['home'])
  expect(pages.topPage.value).not.toBe(home)
  expect(pages.openLink('/nowhere?a=1')).toBe(false)
})

test('a page opened by an external link is marked as linked, also after it is reopened', async () => {
  await openPage('form')
  expect(pages.topPage.value?.linked).toBeFalsy()
  pages.openLink('/form?id=1', { isOwnLink: true })
  await waitForNavigation()
  expect(pages.topPage.value?.linked).toBeFalsy()
  pages.openLink('/form?id=1')
  await waitForNavigation()
  const form = pages.topPage.value
  await openPage('list')
  await pages.reopenPage(form)
  expect(pages.topPage.value).not.toBe(form)
  expect(pages.topPage.value).toMatchObject({ linked: true, query: { id: '1' } })
  pages.openLink('/list', { closeOthers: true })
  await waitForNavigation()
  expect(pages.getOpenRoutes()).toEqual(['list'])
  await pages.navigateBack()
})

test('the back key goes back inside an embedded web page; the back arrow closes the page', async () => {
  await openPage('list')
  pages.topPage.value!.hostsWebPage = true
  pages.handleBackKey()
  expect(stepBack).toHaveBeenCalled()
  expect(pages.getOpenRoutes()).toEqual(['home', 'list'])
  pages.goBack()
  await waitForNavigation()
  expect(pages.getOpenRoutes()).toEqual(['home'])
})

test('navigation requested by a page that the user has left closes no other page', async () => {
  await openPage('list')
  await openPage('form')
  const form = pages.topPage.value
  const backNavigation = pages.navigateBack()
  // The response arrives while the page is still closing.
  await Promise.all([backNavigation, pages.navigateBack(1, form)])
  expect(pages.getOpenRoutes()).toEqual(['home', 'list'])
  await pages.redirectTo('/mine' as Route, {}, form)
  expect(pages.getOpenRoutes()).toEqual(['home', 'list'])
  await pages.navigateBack()
})

test('a double tap opens one page, and the login page still opens on top of it', async () => {
  const login = '/form' as Route
  await Promise.all([openPage('list'), openPage('list'), pages.navigateTo(login, {}, null)])
  expect(pages.getOpenRoutes()).toEqual(['home', 'list', 'form'])
  await pages.navigateBack(2)
})

test.each([
  { what: 'taps opened all pages', isActive: true, openRoutes: ['home'] },
  {
    what: 'a form has unsaved input',
    isActive: true,
    hasUnsavedInput: true,
    openRoutes: ['home', 'form'],
  },
  {
    what: 'the top page opened without a tap',
    isActive: false,
    openRoutes: ['home', 'form', 'list'],
  },
])(
  'after going back to the first history entry, $openRoutes stay open: $what',
  async ({ isActive, hasUnsavedInput = false, openRoutes }) => {
    vi.stubGlobal('navigator', { userActivation: { isActive } })
    await openPage('form')
    pages.topPage.value!.unsavedChecks.add(() => hasUnsavedInput)
    await openPage('list')
    await openPage('form')
    triggerTravel([{ id: pages.mountedPages.value[0]!.id, route: 'home', query: {} }])
    await waitForNavigation()
    expect(pages.getOpenRoutes()).toEqual(openRoutes)
    await pages.navigateBack(3)
    vi.unstubAllGlobals()
  },
)

test.each([
  ['switching to a tab', () => void pages.switchTab('/home' as Route)],
  ['a link that closes all pages', () => void pages.openLink('/list', { closeOthers: true })],
])('%s returns to a page with unsaved input instead of closing it', async (_, leave) => {
  await openPage('form')
  pages.topPage.value!.unsavedChecks.add(() => true)
  await openPage('list')
  leave()
  await waitForNavigation()
  expect(pages.getOpenRoutes()).toEqual(['home', 'form'])
  await pages.navigateBack()
})

test("the browser's back button stays in the app if a page has replaced all others", async () => {
  await pages.reLaunch('/form' as Route)
  triggerTravel([])
  await waitForNavigation()
  expect(pages.getOpenRoutes()).toEqual(['home'])
})

test("the browser's back button closes a popup on the first page, then leaves the app", async () => {
  vi.useFakeTimers()
  stepBack.mockClear()
  const home = pages.topPage.value
  home?.onBack.push(() => !!home.onBack.pop())
  triggerTravel([])
  await vi.runAllTimersAsync()
  expect(stepBack).not.toHaveBeenCalled()
  travelTo.mockClear()
  triggerTravel([])
  await vi.runAllTimersAsync()
  expect(stepBack).toHaveBeenCalledTimes(1)
  expect(travelTo).toHaveBeenLastCalledWith(1)
  expect(pages.topPage.value).toBe(home)

  // The previous site starts to load.
  travelTo.mockClear()
  stepBack.mockImplementation(() => dispatchEvent(new Event('beforeunload')))
  triggerTravel([])
  await vi.runAllTimersAsync()
  expect(travelTo).not.toHaveBeenCalled()
  vi.useRealTimers()
})
