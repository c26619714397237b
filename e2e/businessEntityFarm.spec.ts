import { logIn } from './login'
import { card, choose, expectText, fill, tap, tapCorners } from './screen'
import { expect, test } from './world'

const farmPath = '/#/pages/businessEntity/farmManage'

test('a farmer draws a plot, which appears in the list, on the map and in the plot selection', async ({
  page,
}) => {
  const name = `新田7`
  await logIn(page, '13800000002')
  await page.goto(`${farmPath}/index`)
  await tap(page, /地块，.*亩/)
  await tap(page, '新增地块')
  await tap(page, '绘制地块')
  await tap(page, '开始绘制')
  // The last vertex is a mistake, which "撤销" removes.
  await tapCorners(page, [120, 260], [270, 270], [250, 420], [60, 600])
  await tap(page, '撤销')
  await tap(page, '完成')
  await tap(page, /保\s*存/)

  await expect(page.getByPlaceholder('绘制后自动获取').first()).toHaveValue(/村/)
  await tap(page, '保存')
  await expectText(page, '请输入地块名称')
  await fill(page, '请输入地块名称', name)
  await choose(page, '地块类型', '水田')
  await choose(page, '资源性质', '承包地')
  await choose(page, '资源来源', '自有')
  // The notes are in the collapsed part of the form, which expands when a field in it gets the focus.
  const notes = page.getByRole('textbox', { name: '备注' })
  await notes.fill('靠近水渠')
  await expect(page.getByRole('button', { name: '收起' })).toBeVisible()
  await expect(notes).toBeInViewport()
  await tap(page, '保存')
  await expect(card(page, name)).toContainText('闲置中')

  await page.goto(`${farmPath}/farmMap/index`)
  await expect(page.getByRole('button', { name: '地块作物' })).toBeVisible()
  await tap(page, new RegExp(name))
  await expectText(page, '暂无种养')

  // Loads the app again: above another page, the selection would say that it can't return the plots to it.
  await page.goto('/tooOld.html')
  await page.goto(`${farmPath}/myPlot/plotSelectList`)
  await fill(page, '搜索地块', name)
  await tap(page, '搜索')
  await expect(page.getByRole('checkbox')).toHaveCount(1)
  await page.getByRole('tab', { name: '地图模式' }).click()
  await page.locator('.leaflet-container:visible').click()
  await page.getByRole('tab', { name: '列表模式' }).click()
  await expect(page.getByRole('checkbox', { name })).toBeChecked()
})
