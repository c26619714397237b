import { nextTick } from 'vue'
import { usePage } from '@/app/pageHooks'

/** Treats empty values as equal, and numbers like their text: a field may replace one by the other without a change. */
function toComparable(_: string, value: unknown) {
  if (value === null || value === '' || (Array.isArray(value) && !value.length)) return undefined
  return typeof value === 'number' ? String(value) : value
}

/**
 * Detects whether the user has changed a form. Compares the record and the page's uploads with their state when the
 * user first touched the form: it is prefilled by then.
 */
export function useFormChanges(getRecord: () => unknown) {
  const page = usePage()
  let initialContent: string | undefined

  function readContent() {
    const uploads = [...(page?.uploads ?? [])].flatMap((getFiles) => getFiles())
    return JSON.stringify([getRecord(), uploads], toComparable)
  }

  const isChanged = () => initialContent !== undefined && initialContent !== readContent()

  if (page)
    page.runAutofill = async (fill) => {
      const wasChanged = isChanged()
      fill()
      // Other values may depend on the new ones.
      await nextTick()
      if (initialContent !== undefined && !wasChanged) initialContent = readContent()
    }

  return {
    isChanged,
    rememberInitialContent: () => void (initialContent ??= readContent()),
    resetInitialContent: () => void (initialContent = undefined),
  }
}
