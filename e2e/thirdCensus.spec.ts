import type { Locator } from '@playwright/test'
import { logIn } from './login'
import { accounts } from './pageTable'
import {
  attach,
  card,
  expectText,
  fill,
  loseNextResponse,
  openField,
  sign,
  tap,
  top,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

// The device's position is near the sample points of this test, so that the map shows them immediately.
test.use({ geolocation: { longitude: 112.95, latitude: 28.2 } })

async function takePhoto(page: Page) {
  await tap(page, /^添加照片/)
  // A completely black photo, because the app prints time and place on it in white.
  const buffer = await page.screenshot({
    type: 'jpeg',
    mask: [page.locator('html')],
    maskColor: 'black',
  })
  await attach(page, '拍摄', { name: 'profile.jpg', mimeType: 'image/jpeg', buffer })
  // Taps within a second of the last one are ignored.
  await page.clock.fastForward(1000)
}

/** Counts the lines of white text on a dark photo. */
async function countPrintedLines(photo: Locator) {
  // Photos load lazily.
  await photo.scrollIntoViewIfNeeded()
  await expect(photo).toHaveAttribute('src')
  return photo.evaluate(async (picture: HTMLImageElement) => {
    await picture.decode()
    const { naturalWidth: width, naturalHeight: height } = picture
    const context = new OffscreenCanvas(width, height).getContext('2d')!
    context.drawImage(picture, 0, 0)
    const { data } = context.getImageData(0, 0, width, height)
    const hasText = (row: number) =>
      data
        .subarray(row * width * 4, (row + 1) * width * 4)
        .some((colourValue, byteIndex) => byteIndex % 4 < 3 && colourValue > 160)
    const rows = Array.from({ length: height }, (_, row) => hasText(row))
    return rows.filter((isLine, row) => isLine && !rows[row - 1]).length
  })
}

async function openReview(page: Page, point: string) {
  await page.goto('/#/pages/thirdCensus/index')
  await page.getByRole('searchbox').fill(point)
  await tap(page, '搜索')
  await expect(card(page)).toHaveCount(1)
  await tap(page, '审核')
}

test('a soil sample point is surveyed from the map, rejected, corrected and approved', async ({
  page,
  world,
}) => {
  const point = '枫坪村1号'
  const expert = await world.openPhone()
  await logIn(expert, accounts.administrator)
  await logIn(page, accounts.checker)

  await page.goto('/#/pages/thirdCensus/index')
  await page.getByText('霁塘社区1号').waitFor()
  await tap(page, '地图')
  const pin = page.frameLocator('iframe').getByText(point, { exact: true })
  await expect(pin).toBeVisible()
  await pin.tap()

  await expect(top(page).getByText(point, { exact: true })).toBeVisible()
  await expect(page.getByLabel('样点名称')).toHaveCount(0)
  await tap(page, '保存')
  await expect(page.getByText('请选择现土种', { exact: true })).toHaveCount(2)
  await expectText(page, '请您上传照片')

  await openField(page, '现土种')
  for (const soil of ['水稻土', '潴育水稻土', '红黄泥', '红黄泥田']) await tap(page, soil)
  await tap(page, '确定')
  await expect(page.getByPlaceholder('请输入土壤特征描述')).toHaveValue(/保水保肥/)
  for (let photo = 0; photo < 3; photo++) await takePhoto(page)
  // This takes some time: photos upload one at a time, each a second after the response for the previous one.
  await waitForUploads(page)
  await tap(page, '保存')
  await expect(page).toHaveURL(/thirdCensus\/index$/)

  await openReview(expert, point)
  const photos = expert.getByRole('button', { name: /查看照片/ })
  await expect(photos).toHaveCount(3)
  // The app prints five lines: time, place, altitude, longitude and latitude.
  expect(await countPrintedLines(photos.last().locator('img'))).toBe(5)
  await tap(expert, '驳回')
  await fill(expert, '请输入驳回原因', '请补充备注')
  await tap(expert, '提交')
  await expect(card(expert)).toContainText('审核驳回')

  await page.getByRole('searchbox').fill(point)
  await tap(page, '搜索')
  await tap(page, /审核驳回/)
  await expectText(page, '驳回原因: 请补充备注')
  await fill(page, '请输入备注', '剖面在田埂东侧')
  await tap(page, '保存')
  await expect(page).toHaveURL(/thirdCensus\/index$/)

  await openReview(expert, point)
  await tap(expert, '审核通过')
  await tap(expert, '确认')
  await expectText(expert, '请先签名')
  await sign(expert)
  // The server stores the approval, but its response is lost.
  await loseNextResponse(expert, '**/sanpuReview/audit')
  await tap(expert, '确认')
  await expectText(expert, '网络开小差啦，请重试')
  await tap(expert, '确认')
  await expect(card(expert)).toContainText('审核通过')
})
