import { nextTick, watch } from 'vue'
import { usePage } from '@/app/pageHooks'
import { shownInForm } from './shownInForm'

/**
 * Detects whether the user has changed a form, by comparing what its controls show. `isReady` turns true once the
 * record to edit has loaded: the comparison then starts again from the loaded values.
 */
export function useFormChanges(root: () => HTMLElement | undefined, isReady: () => boolean) {
  /** What the form showed when the user first touched it: by then it has prefilled its fields. */
  let atFirst: string | undefined
  const beginAnew = () => void (atFirst = undefined)
  watch(isReady, beginAnew)

  const shown = () => {
    const whole = root()
    return whole && shownInForm(whole)
  }

  function isChanged() {
    const now = shown()
    return now !== undefined && atFirst !== undefined && now !== atFirst
  }

  async function fillIn(fill: () => void) {
    const isUntouched = atFirst !== undefined && !isChanged()
    fill()
    await nextTick()
    if (isUntouched) atFirst = shown()
  }
  const page = usePage()
  if (page) page.fillIn = fillIn

  return { isChanged, touched: () => void (atFirst ??= shown()), beginAnew }
}
