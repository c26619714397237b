import { readFile } from 'node:fs/promises'
import type { Download } from '@playwright/test'
import jsQR from 'jsqr'
import { logIn } from './login'
import {
  acceptDefaultTime,
  addPhoto,
  button,
  card,
  choose,
  expectText,
  fill,
  row,
  tap,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

/** Returns the text of the QR code in the lower right corner of a saved poster. */
async function readQrCode(page: Page, path: string) {
  const source = `data:image/png;base64,${await readFile(path, 'base64')}`
  const side = 400
  const pixels = await page.evaluate(
    async ([src, side]) => {
      const picture = new Image()
      picture.src = src
      await picture.decode()
      const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side })
      const context = canvas.getContext('2d')!
      context.drawImage(picture, side - picture.naturalWidth, side - picture.naturalHeight)
      return Array.from(context.getImageData(0, 0, side, side).data)
    },
    [source, side] as const,
  )
  return jsQR(Uint8ClampedArray.from(pixels), side, side)?.data
}

test("a harvest is sold and certified, and its poster's QR code opens its traceability page", async ({
  page,
  world,
}) => {
  const number = '24681357'
  await logIn(page, '13800000003')
  await page.goto('/#/pages/businessEntity/farmManage/farmManageMenu/productStore')
  const harvest = card(page).first()
  const name = (await harvest.locator('strong').textContent())!.trim()
  await harvest.getByRole('button', { name: '发布供应' }).click()

  await expect(page.getByPlaceholder('请输入产品名称')).toHaveValue(name)
  await expect(row(page, '产品单位').getByRole('button')).toHaveText('斤')
  const expectedYield = await page.getByPlaceholder('请输入预计总产量').inputValue()
  await fill(page, '请输入产品数量', '12')
  await fill(page, '请输入产品价格', '3.5')
  await choose(page, '销售方式', '送货上门')
  await acceptDefaultTime(page, '开始时间')
  await acceptDefaultTime(page, '结束时间')
  await fill(page, '请输入剩余产量', `${expectedYield}0`)
  await expectText(page, '剩余产量不能大于预计总产量')
  await fill(page, '请输入剩余产量', expectedYield)
  await fill(page, '请选择位置', '萱浦乡栎垸村')
  await fill(page, '请详细的描述产品信息', '当天采收，当天发货')
  await tap(page, '保存')
  await expectText(page, '必须添加至少一张照片或视频!')
  await addPhoto(page)
  await waitForUploads(page)
  await tap(page, '保存')

  await page.getByRole('tab', { name: '供应产品' }).click()
  const product = card(page, '送货上门').first()
  await expect(product).toContainText(name)
  await expect(product).toContainText(`可售 ${(Number(expectedYield) / 2000).toFixed(2)} 吨`)
  await product.getByRole('button', { name: '新增销售情况' }).click()
  await expect(row(page, '销售产品')).toContainText(name)
  await choose(page, '销售方式', '自有渠道')
  await fill(page, '请输入销售数量', '7')
  await acceptDefaultTime(page, '销售时间')
  await fill(page, '请输入销售总价', number)
  await tap(page, '保存')
  await page.getByRole('tab', { name: '采收库存' }).click()

  await harvest.getByRole('button', { name: /溯源/ }).click()
  await tap(page, '编辑溯源')
  const organicButton = button(page, /有机产品认证证书/)
  await organicButton.click()
  await tap(page, '添加新证书')
  await fill(page, '请输入登记产品名称', name)
  await fill(page, '请输入证书编号', number)
  await acceptDefaultTime(page, '批准日期')
  await acceptDefaultTime(page, '有效期')
  await addPhoto(page)
  await waitForUploads(page)
  await tap(page, '保存')
  const certificate = card(page, number)
  await expect(certificate).toContainText('审核中')
  await world.passTime(10)
  await page.getByRole('tab', { name: '审核通过' }).click()
  await certificate.getByText('选用').click()
  await expect(organicButton).toContainText('已添加')
  await tap(page, '返回')

  await tap(page, '分享打印')
  const posters: Download[] = []
  page.on('download', (poster) => posters.push(poster))
  await button(page, '立即下载').dblclick()
  await expectText(page, '已保存至系统相册')
  // The browser reports the download with a delay.
  await expect.poll(() => posters.length).toBe(1)
  const posterUrl = await readQrCode(page, await posters[0]!.path())
  expect(posterUrl).toContain('#/pages/traceSourceH5?harvestId=')

  const buyerPage = await world.openPhone()
  await buyerPage.goto(posterUrl!)
  await expect(buyerPage.getByRole('heading', { name }).first()).toBeVisible()
  await expectText(buyerPage, '有机认证')
  await expectText(buyerPage, number)
  await expect(buyerPage.getByRole('button', { name: '返回' })).toHaveCount(0)
  expect(posters).toHaveLength(1)
})
