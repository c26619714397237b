import { logIn } from './login'
import { attach, card, expectText, fill, openField, sign, tap, top, waitForUploads } from './screen'
import { expect, test } from './world'

test('a certified farmer declares two plots for a subsidy and tracks the declaration until the payment', async ({
  page,
  world,
}) => {
  await logIn(page, '13800000002')
  await page.goto('/#/pages/subsidy/home/index')
  await tap(page, /^申报农业种植补贴/)
  const availableSubsidies = card(page, '去申报').filter({ hasText: '霖渚县' })
  await availableSubsidies.first().click()

  // The user's business entity prefills the first step.
  await expect(page.getByRole('button', { name: /^家庭住址/ })).toHaveText('云禾省-岚浦市-霖渚县')
  await tap(page, '下一步')
  await openField(page, '申报地块')
  const plots = page.locator('.leaflet-container').getByText(/^[\d.]+亩$/)
  await expect(plots.nth(3)).toBeVisible()
  // The toast disappears after a second, so this may need several tries.
  await expect(async () => {
    await plots.nth(0).click()
    await expect(page.getByText('该地块已被申请，请选择其他地块!')).toBeVisible({ timeout: 800 })
  }).toPass()
  for (const plot of [2, 3]) await plots.nth(plot).click()
  await expectText(page, /已选择2个地块/)
  await tap(page, '确定')

  await tap(page, '下一步')
  await expect(page.getByText('至少上传1张远景和1张近景照片', { exact: true })).toHaveCount(2)
  for (const plotIndex of [0, 1]) {
    await page.getByPlaceholder('请输入种植面积').nth(plotIndex).fill('1.5')
    await top(page).getByRole('button', { name: '添加' }).nth(plotIndex).click()
    await attach(page, '相册', ['docs/home.png', 'docs/map.png'])
  }
  await expect(page.getByText('2/5')).toHaveCount(2)
  await waitForUploads(page)
  await tap(page, '下一步')

  await tap(page, '一键填写')
  await tap(page, '提交')
  await expectText(page, '请在签字区签名后再提交')
  await sign(page)
  await tap(page, '提交')
  await expectText(page, '提交成功')

  await tap(page, '查看申报进度')
  await card(page).first().click()
  await expect(card(page).first()).toBeVisible()
  await world.passTime(10)
  await page.reload()
  await expectText(page, '已发放')
  await card(page).click()
  const steps = top(page).getByRole('list').first().getByRole('listitem')
  await expect(steps.last().getByRole('img', { name: '已通过' })).toBeVisible()
  await page.goBack()
  await page.goBack()

  // One of the user's earlier declarations was rejected.
  await fill(page, '搜索补贴', '再生稻')
  await tap(page, '搜索')
  await card(page, '岚浦市再生稻推广补贴（第2批）').click()
  await card(page, '村级退回').click()
  await expect(steps.nth(1).getByRole('img', { name: '未通过' })).toBeVisible()
  await expect(steps).toHaveText([
    /提交申报\d/,
    /村级审核\d/,
    /镇级审核$/,
    /县级审核$/,
    /补贴发放$/,
  ])
})

test('if the certification loads only on a retry, the details that the user has typed stay', async ({
  page,
}) => {
  await logIn(page, '13800000002')
  await page.goto('/#/pages/subsidy/home/index')
  await tap(page, /^申报农业种植补贴/)
  const certificationUrl = '**/mh/tJyglJyzt/*'
  await page.route(certificationUrl, (route) => route.abort())
  await card(page, '去申报').first().click()
  const nameField = top(page).getByPlaceholder('请输入').first()
  await nameField.fill('田大年')
  await page.unroute(certificationUrl)
  const retryLine = top(page).getByText(/点这里重试/)
  await retryLine.click()
  await expect(retryLine).toHaveCount(0)
  await expect(nameField).toHaveValue('田大年')
})

test('a declaration needs a new signature after the applicant has changed', async ({ page }) => {
  await logIn(page, '13800000002')
  await page.goto('/#/pages/subsidy/home/index')
  await tap(page, /^申报农业种植补贴/)
  await card(page, '霖渚县绿肥种植补贴').first().click()
  await tap(page, '下一步')
  const fields = top(page).getByRole('textbox').filter({ visible: true })
  for (let index = 0; index < (await fields.count()); index++) await fields.nth(index).fill('2')
  await tap(page, '下一步')
  await tap(page, '一键填写')
  await sign(page)

  await tap(page, '上一步')
  await tap(page, '上一步')
  await top(page).getByPlaceholder('请输入').nth(1).fill('43010819870914098X')
  await tap(page, '下一步')
  await tap(page, '下一步')
  await tap(page, '一键填写')
  await tap(page, '提交')
  await expectText(page, '请在签字区签名后再提交')
})
