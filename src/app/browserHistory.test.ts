import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { getStoredPages, pushEntry } from './browserHistory'

const pages = [{ id: '1', route: 'form', query: { name: '麦小禾' } }]

test.each([
  { what: 'opened by the same user', openedBy: '1', currentUserId: '1', restoredPages: pages },
  {
    what: 'opened by a user who has logged out',
    openedBy: '1',
    currentUserId: undefined,
    restoredPages: undefined,
  },
  { what: 'opened without a login', openedBy: undefined, currentUserId: '1', restoredPages: pages },
])(
  'the history restores only the current user’s pages and those from before the login: $what',
  ({ openedBy, currentUserId, restoredPages }) => {
    setActivePinia(createPinia())
    const user = useUserStore()
    user.SET_COMPANY_AUTH_INFO({ userId: openedBy })
    pushEntry(pages)
    user.SET_COMPANY_AUTH_INFO({ userId: currentUserId })
    expect(getStoredPages()).toEqual(restoredPages)
  },
)
