import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { useSuggestion } from '@/components/form/useSuggestion'

/** Puts into a new post whom to call at its entity: a name with its own number. */
export function useEntityContact(post: { lxr: string; lxdh: string }, businessId: string) {
  const suggest = useSuggestion(post, 'lxr', 'lxdh')
  void suggest(async () => {
    const { data } = await getEntityContact({ businessId })
    return data ? { lxr: data.lxr, lxdh: data.lxdh } : undefined
  })
}
