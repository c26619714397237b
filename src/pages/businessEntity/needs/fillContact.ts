import { getEntityContact } from '@/api/people/entityRegisterCalls'

/** Puts in whom to call at the entity, unless the user was faster. */
export async function fillContact(form: { lxr: string; lxdh: string }, businessId: string) {
  const reply = await getEntityContact({ businessId }).catch(console.info)
  form.lxr ||= reply?.data?.lxr ?? ''
  form.lxdh ||= reply?.data?.lxdh ?? ''
}
