import { logIn } from './login'
import { tap, top } from './screen'
import { expect, type Page, test } from './world'

const shell = '/#/pages/PlantingClassroom/home/home'

async function addPhotos(page: Page, ...names: string[]) {
  const buffer = await page.screenshot()
  await page
    .getByRole('button', { name: /^添加照片/ })
    .last()
    .click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相册').last().click()
  const files = names.map((name) => ({ name, mimeType: 'image/png', buffer }))
  await (await chooser).setFiles(files)
  await expect(page.getByText(/等待上传|上传中/)).toHaveCount(0)
}

test('a farmer reads a course, asks in the forum, and finds the answer among the notices', async ({
  page,
  world,
}) => {
  const title = `秧苗发黄7`
  await logIn(page, '13955667788')
  await page.goto(shell)

  await tap(page, /^种植技术 早稻育秧/)
  await tap(page, /^点赞/)
  await expect(page.getByText('点赞成功!')).toBeVisible()
  await expect(page.getByRole('button', { name: /^点赞/, pressed: true })).toBeVisible()
  await tap(page, '返回')

  await tap(page, '论坛')
  await tap(page, '发布')
  await page.getByPlaceholder('输入标题会更受欢迎').fill(title)
  await page.getByPlaceholder('快来进行发布点什么吧').fill('前天下过雨。有人说是假种子。')
  await addPhotos(page, 'leaf.png', 'root.png')
  await tap(page, '发布')
  // What is refused stays as it was typed.
  await expect(page.getByText('内容：假种子')).toBeVisible()
  await tap(page, '确定')
  await page.getByPlaceholder('快来进行发布点什么吧').fill('前天下过雨，要不要补肥？')
  await tap(page, '发布')
  await expect(page.getByText('提交成功!')).toBeVisible()

  // The post waits for its review.
  await world.passTime(10)
  const neighbour = await world.openPhone()
  await logIn(neighbour, '13800000002')
  await neighbour.goto(`${shell}?isActive=3`)
  await neighbour.getByPlaceholder('请输入关键词').fill(title)
  await tap(neighbour, '搜索')
  await neighbour.getByRole('button', { name: title }).click()
  await tap(neighbour, /^评论/)
  await neighbour.getByPlaceholder('快来说点啥吧!').fill('先排水，再看三天')
  await tap(neighbour, '发布')
  await expect(neighbour.getByText('评论成功')).toBeVisible()
  await expect(neighbour.getByRole('article').getByText('先排水，再看三天')).toBeVisible()

  await tap(page, '我的')
  await tap(page, /^消息通知/)
  await expect(page.getByText('先排水，再看三天')).toBeVisible()
  await tap(page, '查看详情')
  await expect(page.getByRole('button', { name: /^查看照片/ })).toHaveCount(2)
  await tap(page, '返回')
  await expect(top(page).getByRole('heading', { name: '消息通知' })).toBeVisible()
  await tap(page, '返回')

  await tap(page, /^我的点赞/)
  await expect(page.getByRole('article')).toHaveCount(1)
  await tap(page, '取消点赞')
  await expect(page.getByText('暂无点赞')).toBeVisible()
  await tap(page, '返回')
  await tap(page, /^我的发布/)
  await expect(page.getByText('审核通过', { exact: true }).last()).toBeVisible()
  await tap(page, '删除')
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await expect(page.getByText('暂无数据')).toBeVisible()
})
