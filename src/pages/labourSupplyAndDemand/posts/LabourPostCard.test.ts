/*
 * Mounts the card and reads its distance text from the `b` element, for posts with known, absent
 * and unknown coordinates.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { PostRow } from '@/api/market/labourMarketCalls'
import { settings } from '@/settings'
import LabourPostCard from './LabourPostCard.vue'

const { longitude, latitude } = settings.unknownPlace

// Each row has the same `distance`, so only the coordinates can change the text. Absent ones must
// not count as unknown.
test.each([
  ['a known place', { jd: 112.9, wd: 28.2 }, '31.1km'],
  ['a place whose coordinates the list leaves out', {}, '31.1km'],
  ['an unknown place', { jd: longitude, wd: latitude }, '距离未知'],
])('the card of a post with %s shows the right distance', (_, coordinates, text) => {
  const post = { bt: '摘柚子', distance: '31.1', ...coordinates } as PostRow
  expect(
    mount(LabourPostCard, { props: { post, peopleText: '' } })
      .get('b')
      .text(),
  ).toBe(text)
})
