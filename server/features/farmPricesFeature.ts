import { now } from '../core/now'
import type { Feature } from '../core/platform'
import { randomBetween } from '../data/seededRandom'

const goods: [name: string, usualPrice: number][] = [
  ['晚籼稻', 1.38],
  ['油菜籽', 3.1],
  ['辣椒', 3.6],
  ['黄瓜', 2.2],
  ['红薯', 1.1],
  ['椪柑', 2.4],
  ['草鱼', 7.2],
  ['生猪', 7.9],
  ['土鸡蛋', 9.5],
]

/** Serves the market prices: an external page that the app embeds unchanged. */
export const addFarmPricePage: Feature = (platform) => {
  platform.get('/hosted/prices.html', (_, reply) => {
    const day = now().format('YYYY年M月D日')
    const rows = goods.map(([name, usualPrice]) => {
      const changePercent = randomBetween(-4, 4, name, day)
      const price = (usualPrice * (1 + changePercent / 100)).toFixed(2)
      const colour = changePercent < 0 ? '#008022' : '#b84300'
      return `<tr><td>${name}<td>${price}<td style="color:${colour}">${changePercent.toFixed(1)}%`
    })
    return reply.type('text/html').send(`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>农产品价格</title>
<style>
  body { margin: 0; padding: 16px; font: 16px/1.6 'PingFang SC', 'Noto Sans CJK SC', sans-serif; color: #333 }
  table { width: 100%; border-collapse: collapse }
  th, td { padding: 12px 4px; text-align: right; border-bottom: 1px solid #e5e6eb }
  th:first-child, td:first-child { text-align: left }
</style>
<h1>农产品价格行情</h1><p>${day}，批发均价，元/斤</p>
<table><tr><th>品种<th>价格<th>比昨日${rows.join('')}</table></html>`)
  })
}
