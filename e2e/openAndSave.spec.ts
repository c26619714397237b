import { expect, type Page } from '@playwright/test'
import { type BuiltPage, builtPages, type FirstRow } from './pageTable'
import { top } from './screen'
import { settle } from './settle'
import { type StoredForm, storedForms } from './storedForms'
import { agedRecord, changesIn, isRecord, type StoredRecord } from './storedRecord'
import { visitorTest } from './visitorTest'

declare global {
  interface Window {
    /** Returns the data of a reply, a record or a list, with the flaws of old records (`agedRecord`). */
    ageData: (data: unknown) => Promise<unknown>
    /** Returns the part of the URL that identifies the request for the record. */
    recordPath: () => Promise<string>
    tellSaved: (record: StoredRecord) => Promise<void>
    /** Whether the next request that isn't a GET is the save. */
    saves?: boolean
  }
}

/**
 * Replaces `fetch` in the page: ages the records that it loads, and passes the save to the test instead of the server.
 */
function standBetween() {
  const ask = window.fetch.bind(window)
  let recordPath: Promise<string> | undefined
  window.fetch = async (input, init) => {
    const path = input instanceof Request ? input.url : String(input)
    if (window.saves && init?.method !== 'GET' && typeof init?.body === 'string') {
      await window.tellSaved(JSON.parse(init.body) as StoredRecord)
      return Response.json({ code: 200, msg: '操作成功', data: null })
    }
    const reply = await ask(input, init)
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
class Desk {
  came: StoredRecord[] = []
  form: StoredForm = {}
  recordPath = ''
  saved = (_: StoredRecord) => {}

  age = (record: StoredRecord) => {
    const found = agedRecord({ ...record, ...this.form.filled }, this.form.valid)
    for (const [name, member] of Object.entries(found))
      if (isRecord(member)) found[name] = this.age(member)
    this.came.push(found)
    return found
  }

  ageData = (data: unknown): unknown => {
    if (Array.isArray(data)) return data.map((row) => this.age(row as StoredRecord))
    const { records, rows = records, ...rest } = data as StoredRecord
    if (!Array.isArray(rows)) return this.age(data as StoredRecord)
    return { ...rest, [records ? 'records' : 'rows']: this.ageData(rows) }
  }

  changesIn(sent: StoredRecord) {
    const { came, form } = this
    const before = came.find((row) => keyOf(row) === keyOf(sent)) ?? came.at(-1) ?? {}
    if (!Object.keys(sent).some((name) => name !== 'id' && before[name]))
      return [`tells nothing of the record: ${Object.keys(sent).join()}`]
    return changesIn(before, sent)
      .filter(({ name }) => !(name in (form.changes ?? {})))
      .map(({ change }) => change)
  }
}

const pages = new Map((await builtPages()).map((built) => [built.route, built]))

const test = visitorTest.extend<object, { desk: Desk }>({
  desk: [
    async ({ visitor: { page } }, use) => {
      const desk = new Desk()
      await page.exposeFunction('ageData', desk.ageData)
      await page.exposeFunction('recordPath', () => desk.recordPath)
      await page.exposeFunction('tellSaved', (record: StoredRecord) => desk.saved(record))
      await use(desk)
    },
    { scope: 'worker' },
  ],
})

for (const [route, form] of Object.entries(storedForms) as [string, StoredForm][])
  test(`${route} saves what it was opened with`, async ({ visitor, desk }) => {
    Object.assign(desk, { form, came: [], recordPath: form.record ?? '' })
    const built = opened(pages.get(form.from?.page ?? route)!, form, desk)
    const script = await visitor.page.addInitScript(standBetween)
    const faults = await visitor.visit(built, 'full', async (page) => {
      if (form.byStep) await built.row?.step?.(page)
      if (form.from) await page.getByText(form.from.tap, { exact: true }).click()
      const saved = new Promise<StoredRecord>((resolve) => (desk.saved = resolve))
      const sent = await Promise.race([saveUntouched(page), saved])
      return typeof sent === 'string' ? [sent] : desk.changesIn(sent)
    })
    await script.dispose()
    expect(faults).toEqual([])
  })

/**
 * Returns the page with the form's overrides. Remembers the list that its record comes from: the app loads the record
 * from there.
 */
function opened(built: BuiltPage, form: StoredForm, desk: Desk): BuiltPage {
  const row = { ...built.row, ...form.page }
  const { query } = row
  if (typeof query !== 'function') return { ...built, row }
  const noting =
    (first: FirstRow): FirstRow =>
    (path) => {
      desk.recordPath ||= path.replace(/\?.*/, '')
      return first(path)
    }
  return { ...built, row: { ...row, query: (first) => query(noting(first)) } }
}

/** Saves the form without a change. Returns the messages shown if it isn't saved. */
async function saveUntouched(page: Page) {
  await settle(page, 15_000)
  const save = top(page).locator('.frame > footer .van-button--primary:last-child')
  // Some records are loaded by POST, so only a request after the tap is the save.
  await save.click({ trial: true, timeout: 8000 })
  await page.evaluate(() => (window.saves = true))
  await save.click()
  const refusal = page.locator('.van-field__error-message, .van-toast__text, .van-dialog__message')
  await refusal
    .first()
    .waitFor({ timeout: 15_000 })
    .catch(() => undefined)
  const told = await refusal.evaluateAll((all) =>
    all.map((one) => {
      const field = one.closest('.van-field')
      const name = field?.querySelector('[name]')?.getAttribute('name') ?? ''
      return `${name}(${field?.querySelector('label')?.textContent ?? ''}) ${one.textContent}`
    }),
  )
  return `is not saved: ${told.join('; ') || 'nothing is said'}`
}
