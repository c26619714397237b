import { expect, type Page } from '@playwright/test'
import { type BuiltPage, builtPages, type FetchFirstRow } from './pageTable'
import { top } from './screen'
import { type StoredForm, storedForms } from './storedForms'
import { ageRecord, findChanges, isRecord, type StoredRecord } from './storedRecord'
import { visitorTest } from './visitorTest'
import { waitUntilIdle } from './waitUntilIdle'

declare global {
  interface Window {
    /** Returns a reply's data (a record or a list) with the flaws of old records; see `ageRecord`. */
    ageData: (data: unknown) => Promise<unknown>
    /** Returns the part of the URL that identifies the request for the record. */
    recordPath: () => Promise<string>
    tellSaved: (record: StoredRecord) => Promise<void>
    /** Whether the next non-GET request saves the form. */
    saves?: boolean
  }
}

/**
 * Replaces `fetch` in the page: ages the loaded records, and passes the save request to the test, not to the server.
 */
function interceptFetch() {
  const originalFetch = window.fetch.bind(window)
  let recordPath: Promise<string> | undefined
  window.fetch = async (input, init) => {
    const path = input instanceof Request ? input.url : String(input)
    if (window.saves && init?.method !== 'GET' && typeof init?.body === 'string') {
      await window.tellSaved(JSON.parse(init.body) as StoredRecord)
      return Response.json({ code: 200, msg: '操作成功', data: null })
    }
    const reply = await originalFetch(input, init)
    recordPath ??= window.recordPath()
    if (!path.includes(await recordPath)) return reply
    const body = (await reply.json()) as unknown[] | { data: unknown }
    if (Array.isArray(body)) return Response.json(await window.ageData(body))
    return Response.json({ ...body, data: await window.ageData(body.data) })
  }
}

/** Plots of the crop check are identified by a code, and one request may save several. */
const keyOf = ({ id, dkbm, dkbms }: StoredRecord) =>
  id ?? dkbm ?? (dkbms as unknown[] | undefined)?.[0]

/** State shared by the test and its page. */
class SharedState {
  loadedRecords: StoredRecord[] = []
  form: StoredForm = {}
  recordPath = ''
  saved = (_: StoredRecord) => {}

  age = (record: StoredRecord) => {
    const agedCopy = ageRecord({ ...record, ...this.form.extraValues }, this.form.valid)
    for (const [name, member] of Object.entries(agedCopy))
      if (isRecord(member)) agedCopy[name] = this.age(member)
    this.loadedRecords.push(agedCopy)
    return agedCopy
  }

  ageData = (data: unknown): unknown => {
    if (Array.isArray(data)) return data.map((row) => this.age(row as StoredRecord))
    const { records, rows = records, ...rest } = data as StoredRecord
    if (!Array.isArray(rows)) return this.age(data as StoredRecord)
    return { ...rest, [records ? 'records' : 'rows']: this.ageData(rows) }
  }

  changesIn(sent: StoredRecord) {
    const { loadedRecords, form } = this
    const loadedRecord =
      loadedRecords.find((row) => keyOf(row) === keyOf(sent)) ?? loadedRecords.at(-1) ?? {}
    if (!Object.keys(sent).some((name) => name !== 'id' && loadedRecord[name]))
      return [`tells nothing of the record: ${Object.keys(sent).join()}`]
    return findChanges(loadedRecord, sent)
      .filter(({ name }) => !(name in (form.expectedChanges ?? {})))
      .map(({ change }) => change)
  }
}

const pages = new Map((await builtPages()).map((built) => [built.route, built]))

const test = visitorTest.extend<object, { desk: SharedState }>({
  desk: [
    async ({ visitor: { page } }, use) => {
      const desk = new SharedState()
      await page.exposeFunction('ageData', desk.ageData)
      await page.exposeFunction('recordPath', () => desk.recordPath)
      await page.exposeFunction('tellSaved', (record: StoredRecord) => desk.saved(record))
      await use(desk)
    },
    { scope: 'worker' },
  ],
})

for (const [route, form] of Object.entries(storedForms) as [string, StoredForm][])
  test(`${route} changes nothing in a record saved without edits`, async ({ visitor, desk }) => {
    Object.assign(desk, { form, loadedRecords: [], recordPath: form.recordUrlPart ?? '' })
    const builtPage = withOverrides(pages.get(form.openedFrom?.page ?? route)!, form, desk)
    const script = await visitor.page.addInitScript(interceptFetch)
    const problems = await visitor.visit(builtPage, 'full', async (page) => {
      if (form.openedByPrepare) await builtPage.row?.prepare?.(page)
      if (form.openedFrom) await page.getByText(form.openedFrom.tap, { exact: true }).click()
      const savedRecord = new Promise<StoredRecord>((resolve) => (desk.saved = resolve))
      const saveResult = await Promise.race([saveUntouched(page), savedRecord])
      return typeof saveResult === 'string' ? [saveResult] : desk.changesIn(saveResult)
    })
    await script.dispose()
    expect(problems).toEqual([])
  })

/** Returns the page with the form's overrides. Stores the path of the list from which the app loads the record. */
function withOverrides(built: BuiltPage, form: StoredForm, desk: SharedState): BuiltPage {
  const row = { ...built.row, ...form.rowOverrides }
  const { query } = row
  if (typeof query !== 'function') return { ...built, row }
  const rememberPath =
    (first: FetchFirstRow): FetchFirstRow =>
    (path) => {
      desk.recordPath ||= path.replace(/\?.*/, '')
      return first(path)
    }
  return { ...built, row: { ...row, query: (first) => query(rememberPath(first)) } }
}

/** Saves the form without a change. Returns the messages shown if it isn't saved. */
async function saveUntouched(page: Page) {
  await waitUntilIdle(page, 15_000)
  const saveButton = top(page).locator('.frame > footer .van-button--primary:last-child')
  // Some records are loaded by POST, so only a request after the tap is the save.
  await saveButton.click({ trial: true, timeout: 8000 })
  await page.evaluate(() => (window.saves = true))
  await saveButton.click()
  const errorMessages = page.locator(
    '.van-field__error-message, .van-toast__text, .van-dialog__message',
  )
  await errorMessages
    .first()
    .waitFor({ timeout: 15_000 })
    .catch(() => undefined)
  const errorTexts = await errorMessages.evaluateAll((all) =>
    all.map((one) => {
      const field = one.closest('.van-field')
      const name = field?.querySelector('[name]')?.getAttribute('name') ?? ''
      return `${name}(${field?.querySelector('label')?.textContent ?? ''}) ${one.textContent}`
    }),
  )
  return `is not saved: ${errorTexts.join('; ') || 'nothing is said'}`
}
