import { useAutofill } from '@/app/pageHooks'

/**
 * Returns a function that requests values for `fields` and fills them all in, unless one of them has changed or a newer
 * request has started meanwhile. It resolves to whether it filled them in.
 */
export function useSuggestion<Form extends object>(form: Form, ...fields: (keyof Form)[]) {
  const autofill = useAutofill()
  const readValues = () => fields.map((field) => form[field])
  let lastRequestId = 0
  return async (requestValues: () => Promise<Partial<Form> | undefined>) => {
    const requestId = ++lastRequestId
    const initialValues = readValues()
    const suggestedValues = await requestValues().catch(() => undefined)
    if (!suggestedValues || requestId !== lastRequestId) return false
    if (!readValues().every((value, index) => value === initialValues[index])) return false
    autofill(() => Object.assign(form, suggestedValues))
    return true
  }
}
