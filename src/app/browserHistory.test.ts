import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { keptPages, pushEntry } from './browserHistory'

const pages = [{ id: '1', route: 'form', query: { name: '麦小禾' } }]

test.each([
  { what: 'his own', opened: '1', now: '1', found: pages },
  { what: "the last user's", opened: '1', now: undefined, found: undefined },
  { what: "nobody's", opened: undefined, now: '1', found: pages },
])(
  'the history restores pages unless a different user opened them: $what',
  ({ opened, now, found }) => {
    setActivePinia(createPinia())
    const user = useUserStore()
    user.SET_COMPANY_AUTH_INFO({ userId: opened })
    pushEntry(pages)
    user.SET_COMPANY_AUTH_INFO({ userId: now })
    expect(keptPages()).toEqual(found)
  },
)
