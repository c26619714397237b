import { onScopeDispose } from 'vue'
import { useSearchBox } from '@/components/filters/searchBox'

/** A search that also runs by itself, once the typing has paused for so many ms. */
export function useTypedSearch(pause: number) {
  const box = useSearchBox()
  let timer: ReturnType<typeof setTimeout>
  const hold = () => clearTimeout(timer)
  onScopeDispose(hold)

  const search = () => {
    hold()
    return box.search()
  }
  function write(text: string) {
    hold()
    timer = setTimeout(search, pause)
    return box.write(text)
  }
  return { ...box, search, write }
}
