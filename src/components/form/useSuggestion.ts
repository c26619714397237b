import { usePage } from '@/app/pageHooks'

/**
 * Returns a function that requests values for `fields` and fills them all in, unless one of them has changed or a newer
 * request has started meanwhile. It resolves to whether it filled them in.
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
