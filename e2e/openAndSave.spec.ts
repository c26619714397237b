import { expect, type Page } from '@playwright/test'
import { type BuiltPage, builtPages, type FetchFirstRow } from './pageTable'
import { top } from './screen'
import { type StoredForm, storedForms } from './storedForms'
import { ageRecord, findChanges, isRecord, type StoredRecord } from './storedRecord'
import { visitorTest } from './visitorTest'
import { waitUntilIdle } from './waitUntilIdle'

declare global {
  interface Window {
    /** Gives a reply's data (a record or a list) the flaws of old records; see `ageRecord`. */
    ageData: (data: unknown) => Promise<unknown>
    /** Returns a part of the URL that only requests for the record contain. */
    recordPath: () => Promise<string>
    reportSavedRecord: (record: StoredRecord) => Promise<void>
    /** Whether the next non-GET request saves the form. */
    isSaving?: boolean
  }
}

/**
 * Replaces `fetch` in the page: gives loaded records the flaws of old ones (see `ageRecord`), and passes the save
 * request to the test instead of the server.
 */
function interceptFetch() {
  const originalFetch = window.fetch.bind(window)
  let recordPath: Promise<string> | undefined
  window.fetch = async (input, init) => {
    const path = input instanceof Request ? input.url : String(input)
    if (window.isSaving && init?.method !== 'GET' && typeof init?.body === 'string') {
      await window.reportSavedRecord(JSON.parse(init.body) as StoredRecord)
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

/** Returns the id of a record. Plots of the crop check have a code instead, and one request may save several plots. */
const keyOf = ({ id, dkbm, dkbms }: StoredRecord) =>
  id ?? dkbm ?? (dkbms as unknown[] | undefined)?.[0]

/** State shared by the test and its page. */
class SharedState {
  loadedRecords: StoredRecord[] = []
  form: StoredForm = {}
  recordPath = ''
  handleSavedRecord = (_: StoredRecord) => {}

  ageAndStore = (record: StoredRecord) => {
    const agedCopy = ageRecord({ ...record, ...this.form.extraValues }, this.form.valid)
    for (const [name, member] of Object.entries(agedCopy))
      if (isRecord(member)) agedCopy[name] = this.ageAndStore(member)
    this.loadedRecords.push(agedCopy)
    return agedCopy
  }

  ageData = (data: unknown): unknown => {
    if (Array.isArray(data)) return data.map((row) => this.ageAndStore(row as StoredRecord))
    const { records, rows = records, ...rest } = data as StoredRecord
    if (!Array.isArray(rows)) return this.ageAndStore(data as StoredRecord)
    return { ...rest, [records ? 'records' : 'rows']: this.ageData(rows) }
  }

  findUnexpectedChanges(sentRecord: StoredRecord) {
    const { loadedRecords, form } = this
    const loadedRecord =
      loadedRecords.find((row) => keyOf(row) === keyOf(sentRecord)) ?? loadedRecords.at(-1) ?? {}
    if (!Object.keys(sentRecord).some((name) => name !== 'id' && loadedRecord[name]))
      return [`sends none of the record's members: ${Object.keys(sentRecord).join()}`]
    return findChanges(loadedRecord, sentRecord)
      .filter(({ name }) => !(name in (form.expectedChanges ?? {})))
      .map(({ change }) => change)
  }
}

const pages = new Map((await builtPages()).map((page) => [page.route, page]))

const test = visitorTest.extend<object, { sharedState: SharedState }>({
  sharedState: [
    async ({ visitor: { page } }, use) => {
      const sharedState = new SharedState()
      await page.exposeFunction('ageData', sharedState.ageData)
      await page.exposeFunction('recordPath', () => sharedState.recordPath)
      await page.exposeFunction('reportSavedRecord', (record: StoredRecord) =>
        sharedState.handleSavedRecord(record),
      )
      await use(sharedState)
    },
    { scope: 'worker' },
  ],
})

for (const [route, form] of Object.entries(storedForms) as [string, StoredForm][])
  test(`${route} sends a record back without unexpected changes if the user saves it unedited`, async ({
    visitor,
    sharedState,
  }) => {
    Object.assign(sharedState, { form, loadedRecords: [], recordPath: form.recordUrlPart ?? '' })
    const builtPage = withOverrides(pages.get(form.openedFrom?.page ?? route)!, form, sharedState)
    const script = await visitor.page.addInitScript(interceptFetch)
    const problems = await visitor.visit(builtPage, 'full', async (page) => {
      if (form.openedByPrepare) await builtPage.row?.prepare?.(page)
      if (form.openedFrom) await page.getByText(form.openedFrom.tap, { exact: true }).click()
      const savedRecord = new Promise<StoredRecord>(
        (resolve) => (sharedState.handleSavedRecord = resolve),
      )
      const saveResult = await Promise.race([saveUntouched(page), savedRecord])
      return typeof saveResult === 'string'
        ? [saveResult]
        : sharedState.findUnexpectedChanges(saveResult)
    })
    await script.dispose()
    expect(problems).toEqual([])
  })

/**
 * Returns the page with the form's `rowOverrides`. Its query also stores the path of the list that it requests, unless
 * the form has a `recordUrlPart`.
 */
function withOverrides(
  builtPage: BuiltPage,
  form: StoredForm,
  sharedState: SharedState,
): BuiltPage {
  const row = { ...builtPage.row, ...form.rowOverrides }
  const { query } = row
  if (typeof query !== 'function') return { ...builtPage, row }
  const rememberPath =
    (fetchFirstRow: FetchFirstRow): FetchFirstRow =>
    (path) => {
      sharedState.recordPath ||= path.replace(/\?.*/, '')
      return fetchFirstRow(path)
    }
  return {
    ...builtPage,
    row: { ...row, query: (fetchFirstRow) => query(rememberPath(fetchFirstRow)) },
  }
}

/** Taps the save button without editing the form. Returns error messages, which only matter if nothing is sent. */
async function saveUntouched(page: Page) {
  await waitUntilIdle(page, 15_000)
  const saveButton = top(page).locator('.frame > footer .van-button--primary:last-child')
  // Some records are loaded by POST, so only a request after the tap counts as the save.
  await saveButton.click({ trial: true, timeout: 8000 })
  await page.evaluate(() => (window.isSaving = true))
  await saveButton.click()
  const errorMessages = page.locator(
    '.van-field__error-message, .van-toast__text, .van-dialog__message',
  )
  await errorMessages
    .first()
    .waitFor({ timeout: 15_000 })
    .catch(() => undefined)
  const errorTexts = await errorMessages.evaluateAll((elements) =>
    elements.map((element) => {
      const field = element.closest('.van-field')
      const name = field?.querySelector('[name]')?.getAttribute('name') ?? ''
      return `${name}(${field?.querySelector('label')?.textContent ?? ''}) ${element.textContent}`
    }),
  )
  return `is not saved: ${errorTexts.join('; ') || 'no error message'}`
}
