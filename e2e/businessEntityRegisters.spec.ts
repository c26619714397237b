import { logIn } from './login'
import { acceptDefaultTime, card, choose, expectText, fill, tap, tapInDialog } from './screen'
import { expect, test } from './world'

const pagesPath = '/#/pages/businessEntity/my/'

test('an owner adds a production material with a custom unit, then edits, searches for and deletes it', async ({
  page,
}) => {
  await logIn(page, '13800000003')
  await page.goto(`${pagesPath}productionMaterials`)
  await tap(page, '添加')
  const name = `基质 50%&a=b?+#7`
  await fill(page, '请输入名称', name)
  await choose(page, '物资类型', '化肥')
  await choose(page, '单位：', '其他')
  await acceptDefaultTime(page, '购买时间')
  await page.getByRole('textbox', { name: '购买总价' }).fill('90')
  await tap(page, '保存')
  await expectText(page, '购买数量必须填写')
  await expectText(page, '单位必须填写')
  await fill(page, '请输入购买数量', '3')
  await fill(page, '请输入自定义单位', '方')
  await tap(page, '保存')

  const savedCard = card(page, name)
  await expect(savedCard).toContainText('化肥')
  await expect(savedCard).toContainText('方')
  await savedCard.getByRole('button', { name }).click()
  await fill(page, '请输入购买数量', '4')
  await page.route('**/tJyztScwz', (route) =>
    route.fulfill({ json: { code: 206, msg: '数量有误', data: null } }),
  )
  await tap(page, '保存')
  await expectText(page, '数量有误,请修改后提交')
  await page.unroute('**/tJyztScwz')
  await tap(page, '保存')

  await fill(page, '请输入生产物资名称', name)
  await page.keyboard.press('Enter')
  await expect(card(page)).toHaveCount(1)
  await expect(savedCard).toContainText('购买数量: 4方')
  await tap(page, '删除')
  await expectText(page, '删除后无法恢复')
  await tapInDialog(page, '删除')
  await expectText(page, '换个词再搜')
})

/** Routes of the registers, each with a field that its form doesn't show. */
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

for (const [register, hiddenField] of registers)
  test(`saving a record of ${register} keeps a field that the form doesn't show`, async ({
    page,
  }) => {
    await logIn(page, '13800000003')
    // Waits for the register's list. The home tab also requests lists, but without the id of an entity.
    const listResponse = page.waitForResponse((reply) =>
      /tJyzt.*(id|businessId)=\d/.test(reply.url()),
    )
    await page.goto(pagesPath + register)
    const { data } = (await (await listResponse).json()) as {
      data: { rows: Record<string, unknown>[] }
    }
    const row = data.rows.at(-1)
    await card(page)
      .nth(data.rows.length - 1)
      .locator('.main')
      .click()
    const updateRequest = page.waitForRequest((request) => request.method() === 'PUT')
    await tap(page, '保存')
    const record = (await updateRequest).postDataJSON() as Record<string, unknown>
    expect(record.id).toBe(row?.id)
    expect(record[hiddenField]).toEqual(row?.[hiddenField])
    await expect(page).toHaveURL(new RegExp(`${register}$`))
  })
