import { logIn } from './login'
import { button, card, choose, expectText, tap, tapCorners } from './screen'
import { expect, test } from './world'

const resourcesPath = '/#/pages/biddingResource/home/index'

test('a user registers a resource with its outline on the map, and resubmits it after a rejection', async ({
  page,
  world,
}) => {
  const name = `新修山塘7`
  await logIn(page, '13755667788')
  await page.goto(resourcesPath)
  await tap(page, '新增资源')
  await tap(page, '保存')
  await expectText(page, '资源名称必须填写')

  await page.getByLabel('资源名称').fill(`${name}请驳回`)
  await choose(page, '区域', '岚浦市', '漪邑县', '楸渡乡', '枫坪村')
  await page.getByText('地图位置和范围').click()
  await tap(page, /画面/)
  await tapCorners(page, [130, 330], [260, 340], [200, 480])
  await page.goBack()
  await tap(page, '继续绘制')
  // Simulates a long press, which causes the same `contextmenu` event as a right click.
  await page.mouse.click(200, 400, { button: 'right' })
  await expect(page.getByText('长按结束画面')).toBeHidden()
  await tap(page, /确定/)
  await expectText(page, '已选位置，已画范围')

  await choose(page, '交易品种', '农村集体资源性资产经营权', '山塘')
  await choose(page, '面积/数量单位', '亩')
  await choose(page, '权属状态', '权属清晰')
  await choose(page, '当前状态', '闲置')
  await choose(page, '流转意向', '出租')
  await tap(page, '保存')

  await expect(card(page, name)).toContainText('待审核')
  await world.passTime(10)
  await page.reload()
  await expect(card(page, name)).toContainText('审核驳回')
  await card(page, name).getByRole('button', { name: '审批意见' }).click()
  await tap(page, '确认')

  await card(page, name).getByRole('button').first().click()
  await expectText(page, '已选位置，已画范围')
  await page.getByLabel('资源名称').fill(name)
  await tap(page, '保存')
  await expectText(page, '修改成功')
  await expect(card(page, name)).toContainText('待审核')
  await expect(card(page, name)).not.toContainText('审批意见')

  // The forward button can't open the form again while the resource is under review.
  await page.goForward()
  await expectText(page, '流转意向')
  await expect(button(page, '保存')).toBeHidden()
})
