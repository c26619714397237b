import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { useSuggestion } from '@/components/form/useSuggestion'

/**
 * Prefills a new post with the entity's contact person. If the user has entered a name or number meanwhile, fills in
 * neither.
 */
export function useEntityContact(post: { lxr: string; lxdh: string }, businessId: string) {
  const suggest = useSuggestion(post, 'lxr', 'lxdh')
  void suggest(async () => {
    const { data } = await getEntityContact({ businessId })
    return data ? { lxr: data.lxr, lxdh: data.lxdh } : undefined
  })
}
