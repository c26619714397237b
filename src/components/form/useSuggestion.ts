import { usePage } from '@/app/pageHooks'

/**
 * For what a form fills in by itself: an answer fills in these fields, all or none, while they stand as they did
 * when it was asked for. The latest question counts. Tells whether it filled them in.
 */
export function useSuggestion<Form extends object>(form: Form, ...fields: (keyof Form)[]) {
  const page = usePage()
  const stand = () => fields.map((field) => form[field])
  let asked = 0
  return async (find: () => Promise<Partial<Form> | undefined>) => {
    const own = ++asked
    const before = stand()
    const found = await find().catch(() => undefined)
    if (!found || own !== asked) return false
    if (!stand().every((value, place) => value === before[place])) return false
    const fill = () => void Object.assign(form, found)
    if (page?.fillIn) void page.fillIn(fill)
    else fill()
    return true
  }
}
