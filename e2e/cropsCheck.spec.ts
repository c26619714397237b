import { logIn } from './login'
import { accounts } from './pageTable'
import {
  attach,
  card,
  choose,
  expectText,
  fill,
  loseNextResponse,
  tap,
  tapCorners,
  tapInDialog,
  tapMarker,
  top,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

const village = '枫坪村'

const hostedMap = (page: Page) => page.frameLocator('iframe')

/**
 * Waits for the uploads and saves the form, which returns to the map. Without a recent position of the phone, the app
 * first asks for a confirmation.
 */
async function save(page: Page, { hasPosition = true } = {}) {
  await waitForUploads(page)
  await tap(page, '保存')
  if (!hasPosition) {
    await tapInDialog(page, '先不保存')
    await tap(page, '保存')
    await tapInDialog(page, '仍然保存')
  }
  await expect(page.getByRole('button', { name: '实时跟随' })).toBeVisible()
}

const tapPlot = (page: Page, name: string) =>
  tapMarker(hostedMap(page).getByText(name, { exact: true }))

async function takePhoto(page: Page) {
  await attach(page, /^添加照片/)
  // Taps within a second of the last one are ignored.
  await page.clock.fastForward(1000)
}

async function openPanel(page: Page) {
  await page.goto('/#/pages/cropsCheck/home/index')
  await tap(page, '管理面板')
}

async function submitVillage(page: Page) {
  await loseNextResponse(page, '**/dk/sendExamine')
  await tap(page, '数据确认，提交审核')
  await tapInDialog(page, '确认')
  await expectText(page, '送审成功')
  await expect(page.getByRole('button', { name: '已提交审核' })).toBeDisabled()
}

async function openVillageMap(page: Page) {
  await page.goto('/#/pages/cropsCheck/home/index')
  await page.getByText('2026年早稻种植核查').click()
  await page.getByRole('radio', { name: village }).click()
  await tap(page, '确定')
  await expect(hostedMap(page).getByText('1组2号', { exact: true })).toBeVisible()
}

test("a village's plots are checked in the field, submitted, rejected and submitted again", async ({
  page,
  context,
  world,
}) => {
  const supervisor = await world.openPhone()
  await logIn(supervisor, accounts.administrator)
  await logIn(page, accounts.checker)

  await openVillageMap(page)

  // Checks three plots at once, with a network failure in between.
  for (const plot of ['1组2号', '1组4号', '2组12号']) await tapPlot(page, plot)
  await tap(page, '核查已选的3块地')
  await choose(page, '审核种植类型', '早稻')
  await takePhoto(page)
  await context.setOffline(true)
  await takePhoto(page)
  await expectText(page, '上传失败')
  await tap(page, '保存')
  await expectText(page, '有文件上传失败，请重试或删除')
  await context.setOffline(false)
  await save(page)

  // Corrects one plot.
  await tapPlot(page, '1组4号')
  await tap(page, '核查已选的1块地')
  await choose(page, '审核种植类型', '玉米')
  await save(page)

  // Adds a plot that isn't in the register.
  await tap(page, '新增地块')
  await expect(hostedMap(page).getByText('依次点选地块的各个角')).toBeVisible()
  await tapCorners(page, [100, 600], [180, 600], [140, 680])
  await hostedMap(page).getByRole('button', { name: '完成' }).click()
  // The phone has had no position for six minutes.
  await context.setGeolocation(null)
  await page.clock.fastForward('06:00')
  await fill(page, '请输入名称', '河边新田')
  await choose(page, '原种植类型', '蔬菜')
  await takePhoto(page)
  await takePhoto(page)
  await save(page, { hasPosition: false })
  await expect(hostedMap(page).getByText('河边新田').first()).toBeVisible()

  await tap(page, '返回任务列表')
  await tap(page, '管理面板')
  await submitVillage(page)

  await openPanel(supervisor)
  await supervisor.getByText('核查信息详情').click()
  const villageCard = card(supervisor, village)
  await villageCard.getByText('驳回').click()
  await fill(supervisor, '请输入驳回原因', '1组4号的照片看不清')
  await loseNextResponse(supervisor, '**/dk/reject')
  await tapInDialog(supervisor, '确认')
  await expectText(supervisor, '驳回成功')
  await expect(villageCard.getByText('驳回')).toBeHidden()

  await page.getByText('审核记录').click()
  await expect(page.getByText('1组4号的照片看不清').first()).toBeVisible()
  await page.goBack()
  await submitVillage(page)
})

test('after a correction in the list of plots, the form on the map shows the new values', async ({
  page,
}) => {
  await logIn(page, accounts.checker)
  await openVillageMap(page)
  // The map reloads its plots three seconds after it has opened.
  await page.clock.fastForward(3000)
  await tap(page, '工具')
  await page.getByText('核查详情').click()
  await card(page, '1组1号').click()
  await fill(page, '请输入种植大户', '田大年')
  await tap(page, '保存')
  await expectText(page, '编辑成功')
  await page.goBack()
  await page.goBack()
  await tapPlot(page, '1组1号')
  await tap(page, '核查已选的1块地')
  await expect(top(page).getByPlaceholder('请输入种植大户')).toHaveValue('田大年')
})

test("a supervisor's role is kept on the way through lists, maps and the choice of another region", async ({
  page,
}) => {
  await logIn(page, accounts.administrator)
  await openPanel(page)
  await tap(page, '大户统计')
  await card(page).first().getByText('地块(').click()
  await card(page).first().getByText('查看地块').click()
  await tap(page, '工具')
  await top(page).getByRole('tab', { name: '更多' }).click()
  await top(page).getByText('选择地区').click()
  await tap(page, '搜索地区')
  await fill(page, '搜索地区', village)
  await tap(page, new RegExp(`${village}$`))
  const map = page.frameLocator('.page:not(.covered) iframe')
  await tapMarker(map.getByText('1组2号', { exact: true }))
  await tap(page, '核查已选的1块地')
  await expectText(page, '督查种植类型')
})
