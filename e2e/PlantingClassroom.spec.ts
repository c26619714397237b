import { logIn } from './login'
import { addPhoto, card, expectText, fill, tap, top, waitForUploads } from './screen'
import { expect, test } from './world'

const homePath = '/#/pages/PlantingClassroom/home/home'

test('a farmer likes a course, posts in the forum and finds a comment in the notifications', async ({
  page,
  world,
}) => {
  const title = `秧苗发黄7`
  await logIn(page, '13955667788')
  await page.goto(homePath)

  await tap(page, /^种植技术 早稻育秧/)
  await tap(page, /^点赞/)
  await expectText(page, '点赞成功!')
  await expect(top(page).getByRole('button', { name: /^点赞/, pressed: true })).toBeVisible()
  await tap(page, '返回')

  await tap(page, '论坛')
  await tap(page, '发布')
  await fill(page, '输入标题会更受欢迎', title)
  await fill(page, '快来进行发布点什么吧', '前天下过雨。有人说是假种子。')
  await addPhoto(page, ['docs/home.png', 'docs/mine.png'])
  await waitForUploads(page)
  await tap(page, '发布')
  // The server rejects an offending word, and the form keeps its input.
  await expectText(page, '内容：假种子')
  await tap(page, '确定')
  await fill(page, '快来进行发布点什么吧', '前天下过雨，要不要补肥？')
  await tap(page, '发布')
  await expectText(page, '提交成功!')

  // Waits until the post has been reviewed.
  await world.passTime(10)
  const neighbour = await world.openPhone()
  await logIn(neighbour, '13800000002')
  await neighbour.goto(`${homePath}?isActive=3`)
  await fill(neighbour, '请输入关键词', title)
  await tap(neighbour, '搜索')
  await tap(neighbour, new RegExp(title))
  await tap(neighbour, /^评论/)
  await fill(neighbour, '快来说点啥吧!', '先排水，再看三天')
  await tap(neighbour, '发布')
  await expectText(neighbour, '评论成功')
  await expect(card(neighbour).getByText('先排水，再看三天')).toBeVisible()

  await tap(page, '我的')
  await tap(page, /^消息通知/)
  await expectText(page, '先排水，再看三天')
  await tap(page, '查看详情')
  await expect(top(page).getByRole('button', { name: /^查看照片/ })).toHaveCount(2)
  await tap(page, '返回')
  await expect(top(page).getByRole('heading', { name: '消息通知' })).toBeVisible()
  await tap(page, '返回')

  await tap(page, /^我的点赞/)
  await expect(card(page)).toHaveCount(1)
  await tap(page, '取消点赞')
  await expectText(page, '暂无点赞')
  await tap(page, '返回')
  await tap(page, /^我的发布/)
  await expect(page.getByText('审核通过', { exact: true }).last()).toBeVisible()
  await tap(page, '删除')
  await tap(page, '确认')
  await expectText(page, '暂无数据')
})
