import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { useSuggestion } from '@/components/form/useSuggestion'

/** Prefills a post's contact from the entity: name and phone number only together. */
export function useEntityContact(post: { lxr: string; lxdh: string }, businessId: string) {
  const suggest = useSuggestion(post, 'lxr', 'lxdh')
  void suggest(async () => {
    const { data } = await getEntityContact({ businessId })
    return data ? { lxr: data.lxr, lxdh: data.lxdh } : undefined
  })
}
