import { toast } from '@/app/messages'

/** Loads a page's record by its id. If the id is missing, shows a toast and sends no request. */
export async function loadById<Reply>(
  id: string | undefined,
  load: (id: string) => Promise<Reply>,
  missingIdText: string,
) {
  if (id) return load(id)
  toast(missingIdText)
  return { code: 200, data: null }
}
