import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { useSuggestion } from '@/components/form/useSuggestion'
import { useUserStore } from '@/store/useUserStore'

/**
 * Prefills a new post with the current entity's contact person. If the user has entered a name or number meanwhile,
 * fills in neither.
 */
export function useEntityContact(post: { lxr: string; lxdh: string }) {
  const suggest = useSuggestion(post, 'lxr', 'lxdh')
  void suggest(async () => {
    const { data } = await getEntityContact({ businessId: useUserStore().jyztId })
    return data ? { lxr: data.lxr, lxdh: data.lxdh } : undefined
  })
}
