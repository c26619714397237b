import { logIn } from './login'
import {
  acceptDefaultTime,
  attach,
  button,
  choose,
  expectText,
  fill,
  openField,
  tap,
  top,
} from './screen'
import { expect, type Page, test } from './world'

async function fillTextField(page: Page, label: string, prompt: string, text: string) {
  await openField(page, label)
  await fill(page, prompt, text)
  await tap(page, '保存')
}

test('a returnee submits a project with ID photos, an address and resources', async ({ page }) => {
  await logIn(page, '13800000002')
  await page.goto('/#/pages/backHome/index')
  await tap(page, '提交')
  await expectText(page, '表单校验未通过，请检查')
  await expectText(page, '请输入本人姓名')
  await expect(page.getByRole('button', { name: /^本人姓名/ })).toBeFocused()

  await fillTextField(page, '本人姓名', '请输入本人姓名', '禾春生')
  await expect(page.getByText('请输入本人姓名')).toBeHidden()
  await choose(page, '本人性别', '男')
  await acceptDefaultTime(page, '出生日期')
  await fillTextField(page, '手机号码', '请输入手机号码', '13800000002')

  await openField(page, '身份证')
  await tap(page, '上传身份证人像面')
  await attach(page, '相册')
  await expect(page.getByPlaceholder('请输入身份证号码')).toHaveValue(/^\d{17}[\dX]$/)
  await tap(page, '上传身份证国徽面')
  await attach(page, '相册')
  // The photo is still uploading: the save waits for it.
  await tap(page, '保存')
  await expectText(page, '基础信息')

  await choose(page, '项目类型', '休闲农业', '农家乐')
  await fillTextField(page, '投入金额', '请输入投入金额', '12.5')
  await acceptDefaultTime(page, '启动时间')
  await choose(page, '创业性质', '初次创业')
  await fillTextField(
    page,
    '项目介绍',
    '请输入项目介绍',
    '把老屋收拾出来，请城里人来吃饭、摘果子。',
  )

  await choose(page, '项目区域', '云禾省', '岚浦市', '漪邑县', '楸渡乡', '霁塘社区')
  await openField(page, '详细地址')
  await page.getByText('选择位置').click()
  await tap(page, '确定')
  await expect(page.getByPlaceholder('请输入详细地址')).toHaveValue(/漪邑县/)
  await tap(page, '保存')

  await openField(page, '选择资源项目')
  for (const kind of ['产品资源', '资产资源', '人力资源']) {
    await tap(page, kind)
    await top(page).getByRole('checkbox').first().click()
  }
  await tap(page, '添加项目')
  await fill(page, '搜索资源项目', '柚')
  await tap(page, '搜索')
  await top(page).getByRole('checkbox', { name: /柚/ }).first().click()
  await expectText(page, '已选 4 项')
  await tap(page, '提交')
  await expectText(page, '已选择资源项目')
  await tap(page, '提交')

  const sentProjects: Record<string, string>[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/villageVillagerProject'))
      sentProjects.push(request.postDataJSON() as Record<string, string>)
  })
  await button(page, '提交').dblclick()
  await expectText(page, '提交成功,即将返回...')
  await expect(page).not.toHaveURL(/backHome/)
  expect(sentProjects).toHaveLength(1)
  const [project = {}] = sentProjects
  expect(project).toMatchObject({ auditStatus: 0, idCardState: '已上传', xzqhState: '已选择' })
  const counts = ['agriculturalProducts', 'resourceAsset', 'humanResources'].map(
    (group) => (JSON.parse(project[group] ?? '[]') as unknown[]).length,
  )
  expect(counts).toEqual([2, 1, 1])
})
