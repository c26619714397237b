import { logIn } from './login'
import { fill, see, tap, top } from './screen'
import { expect, type Page, test } from './world'

const official = '13800000006'

async function openMap(page: Page, layer: string) {
  await page.goto('/#/pages/villageInfo/home/index')
  await page.locator('article.card', { hasText: '枫坪村' }).getByRole('button').click()
  await page.getByRole('button', { name: '乡村民宿' }).click()
  await page.getByRole('tab', { name: layer }).click()
}

/** Three corners, outside the village's other plans. */
async function drawPlot(page: Page) {
  await page.getByRole('button', { name: '绘制地理内容' }).click()
  await page.getByRole('button', { name: '开始绘制' }).click()
  await tap(page, '面')
  const ground = top(page).locator('.leaflet-container')
  for (let steps = 0; steps < 2; steps++) await page.getByRole('button', { name: '缩小' }).click()
  for (const [x, y] of [
    [40, 140],
    [110, 150],
    [70, 210],
  ] as const) {
    await ground.click({ position: { x, y } })
    // Two quick taps would be one double tap.
    await page.clock.fastForward(350)
  }
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByRole('button', { name: '保存' }).click()
}

test('an official draws a plan, saves it, and finds it in the list and on the map', async ({
  page,
}) => {
  const name = `风雨廊桥7`
  await logIn(page, official)
  await openMap(page, '本村规划')
  await page.getByRole('button', { name: '道路交通规划' }).click()
  await page.getByRole('button', { name: '新增' }).click()

  // Without a shape nothing is sent.
  await page.getByRole('button', { name: '立即提交' }).click()
  await see(page, '请绘制规划地理内容')
  await drawPlot(page)
  await expect(page.getByText('请绘制规划地理内容')).toBeHidden()

  await page.getByRole('button', { name: '请选择规划类型' }).click()
  await page.getByText('停车场', { exact: true }).click()
  await fill(page, '请输入规划名称', name)
  await page.getByRole('button', { name: '立即提交' }).click()
  await see(page, '新增成功')

  // Its row brings the map to it ...
  const row = page.locator('article', { hasText: name })
  const choice = row.getByRole('button', { name })
  await choice.click()
  await expect(choice).toHaveAttribute('aria-pressed', 'true')

  // ... and a tap on the map chooses its row, when another one was chosen meanwhile.
  const other = top(page).locator('article', { hasNotText: name }).first()
  await other.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '取消' }).click()
  await expect(choice).toHaveAttribute('aria-pressed', 'false')
  await page.locator('.leaflet-container').last().click()
  await expect(choice).toHaveAttribute('aria-pressed', 'true')

  await row.getByRole('button', { name: '查看' }).click()
  await expect(page.getByRole('heading', { name, level: 2 })).toBeVisible()
  await page.goBack()

  await row.getByRole('button', { name: '删除' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确' }).click()
  await see(page, '信息已删除')
  await expect(row).toHaveCount(0)
})

test('a record of the map is found again after a reload', async ({ page }) => {
  await openMap(page, '本村规划')
  await top(page).locator('article').first().getByRole('button', { name: '查看' }).click()
  const name = top(page).getByRole('heading', { level: 2 })
  await expect(name).toContainText('枫坪村')
  const before = await name.innerText()
  await page.reload()
  await expect(name).toHaveText(before)
})
