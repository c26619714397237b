import { logIn } from './login'
import { attach, button, card, expectText, fill, tap, top, waitForUploads } from './screen'
import { expect, test } from './world'

test('a user posts a place, and another user finds it, comments on it and adds it to the favourites', async ({
  page,
  world,
}) => {
  const name = `村口老石桥7`
  await logIn(page, '13800000001')
  await page.goto('/#/pages/subPack/randomClap/index/index')
  await tap(page, '发布')
  await tap(page, '地名标志')

  await tap(page, /^照片或视频/)
  await attach(page, '相册')
  await fill(page, '请输入名称', name)
  await fill(page, '请输入简介', '桥上可以看日落')
  await tap(page, '地图')
  await tap(page, '确定')
  await expect(page.getByPlaceholder('精确位置')).toHaveValue(/省/)
  await expect(page.getByRole('button', { name: /^区域/ })).toHaveText(/^云禾省\/.+村$/)
  await waitForUploads(page)
  await fill(page, '请输入联系人', '周水生')
  await tap(page, '提交')
  await expectText(page, '请填写联系电话')
  await fill(page, '请输入联系电话', '0731-8888888')
  await tap(page, '提交')
  await tap(page, '我的')
  const place = card(page, name)
  await expect(place).toContainText('待审核')
  // Others see the place only after its review. Switching tabs reloads the list.
  await world.passTime(10)
  await top(page).getByRole('tab', { name: '收藏夹' }).click()
  await top(page).getByRole('tab', { name: '我的随手拍' }).click()
  await expect(place).toContainText('审核通过')

  await logIn(page, '13800000002')
  await page.goto('/#/pages/subPack/randomClap/seachPage/index')
  await fill(page, '请输入名胜古迹', name)
  await tap(page, '搜索')
  await place.click()

  await tap(page, '留下你的评论吧')
  await fill(page, '留下你的评论吧', '傍晚去最好')
  await tap(page, '发送')
  await expectText(page, '评论成功,审核通过将进行展示!')
  await tap(page, '未收藏')
  await expect(button(page, '已收藏')).toBeVisible()

  // The list shows the new number of favourites.
  await page.goBack()
  await expect(place.locator('.counts span').first()).toHaveText('1')
})
