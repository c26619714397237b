import { toast } from '@/app/messages'

/** Loads a page's record by its id. Without an id, it shows a toast and sends no request. */
export async function loadById<Reply>(
  id: string | undefined,
  ask: (id: string) => Promise<Reply>,
  missing: string,
) {
  if (id) return ask(id)
  toast(missing)
  return { code: 200, data: null }
}
