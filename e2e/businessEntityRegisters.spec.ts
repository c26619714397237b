import { logIn } from './login'
import { answer, card, choose, fill, see, takeTime, tap } from './screen'
import { expect, test } from './world'

const pages = '/#/pages/businessEntity/my/'

test('an owner keeps a register: adds with a unit of his own, corrects, finds and deletes', async ({
  page,
}) => {
  await logIn(page, '13800000003')
  await page.goto(`${pages}productionMaterials`)
  await tap(page, '添加')
  const name = `基质 50%&a=b?+#7`
  await fill(page, '请输入名称', name)
  await choose(page, '物资类型', '化肥')
  await choose(page, '单位：', '其他')
  await takeTime(page, '购买时间')
  await page.getByRole('textbox', { name: '购买总价' }).fill('90')
  await tap(page, '保存')
  await see(page, '购买数量必须填写')
  await see(page, '单位必须填写')
  await fill(page, '请输入购买数量', '3')
  await fill(page, '请输入自定义单位', '方')
  await tap(page, '保存')

  const kept = card(page, name)
  await expect(kept).toContainText('化肥')
  await expect(kept).toContainText('方')
  await kept.getByRole('button', { name }).click()
  await fill(page, '请输入购买数量', '4')
  await page.route('**/tJyztScwz', (route) =>
    route.fulfill({ json: { code: 206, msg: '数量有误', data: null } }),
  )
  await tap(page, '保存')
  await see(page, '数量有误,请修改后提交')
  await page.unroute('**/tJyztScwz')
  await tap(page, '保存')

  await fill(page, '请输入生产物资名称', name)
  await page.keyboard.press('Enter')
  await expect(card(page)).toHaveCount(1)
  await expect(kept).toContainText('购买数量: 4方')
  await tap(page, '删除')
  await see(page, '删除后无法恢复')
  await answer(page, '删除')
  await see(page, '换个词再搜')
})

/** The page of each register, and a field that its form does not show. */
const registers = [
  ['fixedAsset', 'tzlx'],
  ['productionMaterials', 'tzlx'],
  ['machineryInfo', 'files'],
  ['loanInfo', 'jyztmc'],
  ['grantInfo', 'jyztmc'],
  ['insuranceInfo', 'tbsjVo'],
  ['memberInfo', 'id'],
  ['laborNeed', 'createTime'],
  ['materialNeeds', 'jyztmc'],
  ['procurementNeed', 'matchNum'],
] as const

for (const [register, unshown] of registers)
  test(`${register} hands its record to the form and gets it back whole`, async ({ page }) => {
    await logIn(page, '13800000003')
    // The home tab below also requests lists, but with the records of all entities.
    const list = page.waitForResponse((reply) => /tJyzt.*(id|businessId)=\d/.test(reply.url()))
    await page.goto(pages + register)
    const { data } = (await (await list).json()) as { data: { rows: Record<string, unknown>[] } }
    const row = data.rows.at(-1)
    await card(page)
      .nth(data.rows.length - 1)
      .locator('.main')
      .click()
    const sent = page.waitForRequest((request) => request.method() === 'PUT')
    await tap(page, '保存')
    const record = (await sent).postDataJSON() as Record<string, unknown>
    expect(record.id).toBe(row?.id)
    expect(record[unshown]).toEqual(row?.[unshown])
    await expect(page).toHaveURL(new RegExp(`${register}$`))
  })
