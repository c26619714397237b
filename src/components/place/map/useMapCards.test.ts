import { expect, test } from 'vitest'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import { getFirstPicture, useMapCards } from './useMapCards'

test.each([
  [['/a.jpg;1', '/b.jpg'], '/a.jpg'],
  ['["/a.jpg;1"]', '/a.jpg'],
  ['暂无图片', undefined],
])('returns the URL of the first picture, or undefined: %j gives %s', (file, picture) =>
  expect(getFirstPicture(file)).toBe(picture),
)

test('the highlighted card stays after a reload of the same records, but not with other ones', () => {
  const cards = useMapCards()
  const load = (...ids: string[]) =>
    cards.showRows(
      'snapshot',
      ids.map((id) => ({ id }) as SnapshotPoi),
    )
  load('1', '2')
  cards.highlightCard('2')
  load('1', '2')
  expect(cards.shownId).toBe('2')
  load('2', '3')
  expect(cards.shownId).toBeUndefined()
})
