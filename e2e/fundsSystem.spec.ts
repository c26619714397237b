import { logIn } from './login'
import { attach, expectText, openField, tap, top } from './screen'
import { expect, type Page, test } from './world'

async function openPortal(page: Page, phone: string) {
  await logIn(page, phone)
  await page.goto('/#/pages/fundsSystem/fundsIndex/index')
}

/** Selects one option in each field. Fields with checkboxes allow several, so the selection must be confirmed. */
async function chooseTerms(page: Page, rows: [label: string, choice: string][]) {
  for (const [label, choice] of rows) {
    await openField(page, `${label}：`)
    const checkbox = page.getByRole('checkbox', { name: choice })
    const option = page.getByRole('option', { name: choice })
    await checkbox.or(option).click()
    if (await checkbox.isVisible()) await tap(page, '确认')
  }
}

async function fillIn(page: Page, fields: Record<string, string>) {
  for (const [field, text] of Object.entries(fields))
    await top(page).locator(`[name=${field}]`).fill(text)
}

const investmentTerms: [string, string][] = [
  ['资金投入方式', '设备入股'],
  ['资金回报方式', '实物回报'],
]

async function openApprovedEntry(page: Page, cardText: string) {
  await page.getByRole('tab', { name: '审核通过' }).click()
  await top(page).getByRole('button', { name: cardText }).first().click()
}

test('one user publishes a fund, another applies for funding, and both see the match', async ({
  page,
  world,
}) => {
  const fundContact = '禾守信'
  const applicantContact = '谷问田'

  await openPortal(page, '13800000002')
  await expectText(page, '当前账号已完成认证')
  await tap(page, /^社会资金发布/)
  await tap(page, '提交')
  await expectText(page, '资金名称必须填写')
  await chooseTerms(page, [
    ['资金来源', '合作社资金'],
    ['资金投向', '农业科技'],
    ...investmentTerms,
  ])
  await fillIn(page, {
    fundName: '试种推广资金',
    totalAmount: '900000',
    useDuration: '365',
    returnPercentage: '5',
    fundDescription: '投给愿意试种新品种的农户',
    contactPerson: fundContact,
    contactNumber: '13800000002',
    contactAddress: '栎垸村三组',
  })
  await attach(page, '上传附件')
  await expect(page.getByRole('button', { name: /^home\.png .+\.png$/ })).toBeVisible()
  await tap(page, '提交')
  await expect(top(page).getByRole('button', { name: fundContact })).toBeVisible()

  await openPortal(page, '13800000003')
  await tap(page, /^经营主体找资金申报/)
  await page.getByRole('tab', { name: '产品资源' }).click()
  const product = top(page).getByRole('checkbox').first()
  const productName = (await product.getAttribute('aria-label')) ?? ''
  await product.click()
  await tap(page, '下一步')
  await openField(page, '资金用途：')
  await expect(page.getByRole('checkbox', { name: '农业科技' })).toBeVisible()
  // "Back" closes the sheet, not the form.
  await page.goBack()
  await chooseTerms(page, [
    ['资金用途', '农业科技'],
    ['需要资金性质', '合作社资金'],
    ...investmentTerms,
  ])
  await fillIn(page, {
    totalAmount: '600000',
    returnPercentage: '6',
    fundDescription: '试验田二十亩',
    contactPerson: applicantContact,
    contactNumber: '13800000003',
    contactAddress: '栎垸村五组',
    introduction: '试种再生稻',
  })
  await tap(page, '提交')
  await expect(page.getByRole('tab', { name: '审核通过' })).toBeVisible()

  await world.passTime(10)
  await openApprovedEntry(page, applicantContact)
  await expect(top(page).getByRole('button', { name: fundContact })).toContainText('100%')
  await page.getByRole('tab', { name: '产品资产信息' }).click()
  await expect(top(page).getByRole('button', { name: productName })).toBeVisible()
  await page.getByRole('tab', { name: '匹配信息' }).click()
  await tap(page, new RegExp(fundContact))
  await expect(top(page).getByRole('heading', { name: '试种推广资金' })).toBeVisible()
  await top(page).getByRole('tab', { name: '主体信息' }).click()
  await expect(top(page).getByText('姓名', { exact: true })).toBeVisible()

  await logIn(page, '13800000002')
  await page.goto('/#/pages/fundsSystem/fundsIndex/personCenter?type=Release')
  await openApprovedEntry(page, fundContact)
  await tap(page, new RegExp(applicantContact))
  await expectText(page, '试种再生稻')
  await top(page).getByRole('tab', { name: '主体信息' }).click()
  await expectText(page, '企业名称')
})
