import { logIn } from './login'
import { card, choose, expectText, fill, tap, tapInDialog, top } from './screen'
import { expect, type Page, test } from './world'

const officialPhone = '13800000006'

interface SavedAsset {
  jd: number
  wd: number
  gemo: { features: [{ geometry: { coordinates: [number[][]] } }] }
}

async function openMap(page: Page, layer: string) {
  await page.goto('/#/pages/villageInfo/home/index')
  await card(page, '枫坪村').getByRole('button').click()
  await tap(page, '乡村民宿')
  await page.getByRole('tab', { name: layer }).click()
}

/** Draws a triangle at a place where the map shows no other plan. */
async function drawShape(page: Page) {
  await tap(page, '绘制地理内容')
  await tap(page, '开始绘制')
  await tap(page, '面')
  const ground = top(page).locator('.leaflet-container')
  for (let steps = 0; steps < 2; steps++) await tap(page, '缩小')
  for (const [x, y] of [
    [40, 140],
    [110, 150],
    [70, 210],
  ] as const) {
    await ground.click({ position: { x, y } })
    // Two quick taps would count as a double tap.
    await page.clock.fastForward(350)
  }
  await tap(page, '完成')
  await tap(page, '保存')
}

test('an official draws a plan, saves it, and finds it in the list and on the map', async ({
  page,
}) => {
  const name = `风雨廊桥7`
  await logIn(page, officialPhone)
  await openMap(page, '本村规划')
  await tap(page, '道路交通规划')
  await tap(page, '新增')

  // The form can't be saved without a shape.
  await tap(page, '立即提交')
  await expectText(page, '请绘制规划地理内容')
  await drawShape(page)
  await expect(page.getByText('请绘制规划地理内容')).toBeHidden()

  await choose(page, '规划类型', '停车场')
  await fill(page, '请输入规划名称', name)
  await tap(page, '立即提交')
  await expectText(page, '新增成功')

  // A tap on the plan's row moves the map to the plan ...
  const row = card(page, name)
  const rowButton = row.getByRole('button', { name })
  await rowButton.click()
  await expect(rowButton).toHaveAttribute('aria-pressed', 'true')

  // ... and after another row was selected, a tap on the plan on the map selects its row again.
  const otherRow = top(page).locator('article', { hasNotText: name }).first()
  await otherRow.getByRole('button', { name: '删除' }).click()
  await tap(page, '取消')
  await expect(rowButton).toHaveAttribute('aria-pressed', 'false')
  await top(page).locator('.leaflet-container').click()
  await expect(rowButton).toHaveAttribute('aria-pressed', 'true')

  await row.getByRole('button', { name: '查看' }).click()
  await expect(page.getByRole('heading', { name, level: 2 })).toBeVisible()
  await page.goBack()

  await row.getByRole('button', { name: '删除' }).click()
  await tapInDialog(page, '确认')
  await expectText(page, '信息已删除')
  await expect(row).toHaveCount(0)
})

test('an asset is stored at its drawn shape, not where the geocoder places its address', async ({
  page,
}) => {
  await logIn(page, officialPhone)
  await openMap(page, '资产资源')
  await tap(page, '新增')
  await fill(page, '点击箭头,从地图上选取', '枫坪村后山茶园')
  await drawShape(page)
  await choose(page, '请选择交易品种', '农村集体资源性资产经营权', '山塘')
  await fill(page, '请输入资源名称', '后山茶园7')
  await choose(page, '权属状态', '权属清晰')
  await choose(page, '当前状态', '闲置')
  await choose(page, '流转意向', '出租')
  const saveRequest = page.waitForRequest((request) => !!request.postData()?.includes('后山茶园7'))
  await tap(page, '立即提交')
  const { jd, wd, gemo } = (await saveRequest).postDataJSON() as SavedAsset
  const corners = gemo.features[0].geometry.coordinates[0]
  const centre = [0, 1].map((axis) => corners.reduce((sum, corner) => sum + corner[axis]!, 0) / 3)
  expect(jd).toBeCloseTo(centre[0]!)
  expect(wd).toBeCloseTo(centre[1]!)
})

test("a record's detail page, opened from the map, still shows the record after a reload", async ({
  page,
}) => {
  await openMap(page, '本村规划')
  await card(page).first().getByRole('button', { name: '查看' }).click()
  const name = top(page).getByRole('heading', { level: 2 })
  await expect(name).toContainText('枫坪村')
  const initialName = await name.innerText()
  await page.reload()
  await expect(name).toHaveText(initialName)
})
