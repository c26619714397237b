import { expect, test } from 'vitest'
import { createApp } from 'vue'
import { pageKey, useHandedRecord } from './pageHooks'
import type { PageContext } from './pageStack'

test.each([
  [undefined, { id: '1' }],
  [true, undefined],
])('a page whose being linked is %s gets the record %o', (linked, record) => {
  const app = createApp({}).provide(pageKey, { linked } as PageContext)
  expect(app.runWithContext(() => useHandedRecord('{"id":"1"}'))).toEqual(record)
})
