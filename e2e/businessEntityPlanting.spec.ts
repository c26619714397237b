import { logIn } from './login'
import {
  acceptDefaultTime,
  addPhoto,
  card,
  choose,
  expectText,
  fill,
  openField,
  row,
  tap,
  tapInDialog,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

/** Opens a page by its URL, and reloads the app, which removes all other pages from the document. */
async function openFarmPage(page: Page, path: string) {
  await page.goto(`/#/pages/businessEntity/farmManage/${path}`)
  await page.reload()
}

async function choosePlot(page: Page, label: string, plot: string) {
  await openField(page, label)
  await page.getByRole('checkbox', { name: plot }).click()
  await tap(page, '确认')
}

test('a farmer plants two plots, records field work and a harvest, and ends the planting', async ({
  page,
}) => {
  const name = `柑7`
  await logIn(page, '13800000003')

  await openFarmPage(page, 'myPlot/plotList')
  const plots = card(page).locator('strong')
  const [firstPlot = '', secondPlot = ''] = [
    await plots.nth(0).textContent(),
    await plots.nth(1).textContent(),
  ].map((plot) => plot?.trim())
  await card(page, firstPlot).first().click()
  await tap(page, '新增种养品种')
  await expect(row(page, '种养地块').getByRole('button')).toHaveText(firstPlot)
  await choosePlot(page, '种养地块', secondPlot)
  await expect(row(page, '种养地块').getByRole('button')).toHaveText(`${firstPlot},${secondPlot}`)
  await choose(page, '种类', '果品', '柑橘')
  await tap(page, '确定')
  await fill(page, '请输入品种', name)
  await acceptDefaultTime(page, '种养时间')
  await acceptDefaultTime(page, '预计采收时间')
  await fill(page, '请输入预计产量', '9000')
  const area = row(page, '种养面积').getByRole('textbox')
  const totalArea = await area.inputValue()
  await area.fill('99999')
  await tap(page, '保存')
  await expectText(page, `种养面积不能大于地块总面积${totalArea}`)
  await area.fill(totalArea)
  await tap(page, '保存')
  // The toast names no list, because this page shows the new planting.
  await expect(page.getByRole('alert')).toHaveText('保存成功')
  await expect(card(page, name)).toBeVisible()

  await openFarmPage(page, 'farmManageMenu/farmingList')
  await tap(page, /添加/)
  await tap(page, '施肥')
  await openField(page, '农事品种')
  await page.getByRole('checkbox', { name }).first().click()
  await tap(page, '确认')
  await expect(row(page, '农事地块')).not.toContainText(',')
  await choose(page, '作业方式', '人工')
  await acceptDefaultTime(page, '操作时间')
  await addPhoto(page)
  await fill(page, '请输入备注', `${name}施肥`)
  await waitForUploads(page)
  await tap(page, '保存')
  await expect(card(page, `${name}施肥`).locator('img')).toHaveCount(1)

  const chips = row(page, '农事品种').getByRole('listitem')
  await card(page, `${name}施肥`).getByRole('button').click()
  await expect(chips).toHaveText([name])
  await openField(page, '农事品种')
  await page.getByRole('checkbox', { name, checked: false }).first().click()
  await tap(page, '确认')
  await tap(page, '保存')
  await expectText(page, '修改成功')
  await card(page, `${name}施肥`).getByRole('button').click()
  await expect(chips).toHaveText([name, name])

  await openFarmPage(page, 'farmManageMenu/seeCheck')
  await tap(page, /添加/)
  await choosePlot(page, '农事地块', firstPlot)
  await fill(page, '请输入描述', `${name}长势良好`)
  await acceptDefaultTime(page, '巡检时间')
  await tap(page, '保存')
  await expectText(page, '请您上传巡检图片')
  await addPhoto(page)
  await waitForUploads(page)
  await tap(page, '保存')
  await expect(card(page, `${name}长势良好`)).toBeVisible()

  await openFarmPage(page, 'farmManageMenu/inputRegisterList')
  await tap(page, /添加/)
  await openField(page, '投入品类')
  await fill(page, '请输入分类名称', '复合')
  await tap(page, '肥料/复合肥')
  await tap(page, '确定')
  await choose(page, '选择农资名称', '水稻专用配方肥')
  await fill(page, '请输入投入数量', '12')
  await fill(page, '请输入总金额', '1357.5')
  await choosePlot(page, '投入地块', firstPlot)
  await acceptDefaultTime(page, '投入时间')
  await addPhoto(page)
  await waitForUploads(page)
  await tap(page, '保存')
  await expect(card(page, '1,357.5').first()).toContainText('水稻专用配方肥')

  await openFarmPage(page, 'farmManageMenu/endPlantList')
  await card(page, name).getByRole('button', { name: '去采收' }).click()
  await fill(page, '请输入采收产量', '4321')
  await acceptDefaultTime(page, '采收时间')
  await tap(page, '保存')
  await expectText(page, '采收成功')

  await openFarmPage(page, 'farmManageMenu/endPlantList')
  await card(page, name).getByRole('button', { name: '结束种养' }).click()
  await tapInDialog(page, '确认')
  await expect(card(page, name)).toHaveCount(0)
  await page.getByRole('tab', { name: '历史种养' }).click()
  await expect(card(page, name)).toBeVisible()

  await openFarmPage(page, 'myPlot/plotList')
  await card(page, firstPlot).first().click()
  await page.getByRole('tab', { name: '农事记录' }).click()
  await expectText(page, `${name}施肥`)
  await page.getByRole('tab', { name: '采收记录' }).click()
  await expect(card(page, name)).toContainText('4,321斤')
})
