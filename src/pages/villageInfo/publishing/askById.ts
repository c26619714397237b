import { toast } from '@/app/messages'

/** Asks for a page's record. A page that was opened without its id says so, and asks for nothing. */
export async function byId<Reply>(
  id: string | undefined,
  ask: (id: string) => Promise<Reply>,
  missing: string,
) {
  if (id) return ask(id)
  toast(missing)
  return { code: 200, data: null }
}
