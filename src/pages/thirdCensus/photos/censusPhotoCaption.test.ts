/*
 * Checks the text and the vertical position of the caption rows.
 */
import { expect, test } from 'vitest'
import { layoutCensusCaption } from './censusPhotoCaption'

/**
 * Months count from 0, so this is 4 March, 23:08:09 UTC. The expected rows show it eight hours
 * later, on 5 March.
 */
const time = Date.UTC(2026, 2, 4, 23, 8, 9)
const place = { lon: 112.95, lat: 28.2, address: '漪邑县·枫坪村' }
const captionLines = (facts: Parameters<typeof layoutCensusCaption>[0]) =>
  layoutCensusCaption(facts).map(({ content, y }) => `${y} ${content}`)

test('prints the time and place of a photo in rows above its bottom edge', () => {
  expect(captionLines({ time, place, altitude: '56.20' })).toEqual([
    '100 拍摄时间：2026-03-05 07:08:09',
    '80 地       点：漪邑县·枫坪村',
    '60 海       拔：56.20米',
    '40 经       度：112.9500000°E',
    '20 纬       度：28.2000000°N',
  ])
})

test('leaves out the row of a missing altitude, and prints "未知" for other missing values', () => {
  // With four rows instead of five, the first one is at 4 × 20 = 80, not at 100.
  expect(captionLines({ time })).toEqual([
    '80 拍摄时间：2026-03-05 07:08:09',
    '60 地       点：未知位置',
    '40 经       度：未知',
    '20 纬       度：未知',
  ])
})
