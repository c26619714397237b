import { computed, onBeforeUnmount, type Ref, ref, shallowReactive, watch, watchEffect } from 'vue'
import { usePage } from '@/app/pageHooks'
import { topPage } from '@/app/pageStack'
import { settings } from '@/settings'
import { useOnScreen } from './useInView'

/** Photos near the screen that haven't loaded yet, in the order in which they came there. */
const neededPhotos = shallowReactive(new Set<object>())
/** A web view opens only six connections to a server. Two of them stay free for requests. */
const loadingPhotos = computed(() => new Set([...neededPhotos].slice(0, 4)))

/**
 * Returns the attributes with which a picture loads. A photo has no `src` until its turn comes, and again while another
 * page covers it: on a weak network, the photos of a list would delay all requests by a minute.
 */
export function useLoadingTurn(
  image: Readonly<Ref<HTMLImageElement | null>>,
  getUrl: () => string,
) {
  const page = usePage()
  const isNear = useOnScreen(image, '50%')
  const turn = {}
  const needsTurn = ref(false)
  watch(getUrl, (url) => (needsTurn.value = !!url && !canLoadAtOnce(url)), { immediate: true })
  watch(image, () => image.value?.addEventListener('load', () => (needsTurn.value = false)))

  watchEffect((onCleanup) => {
    if (!needsTurn.value || !isNear.value || (page && topPage.value !== page)) return
    neededPhotos.add(turn)
    onCleanup(() => neededPhotos.delete(turn))
  })
  // Otherwise, the browser would go on loading it.
  onBeforeUnmount(() => needsTurn.value && image.value?.removeAttribute('src'))

  return computed(() =>
    needsTurn.value
      ? ({ loading: 'eager', src: loadingPhotos.value.has(turn) ? getUrl() : undefined } as const)
      : ({ loading: 'lazy', src: getUrl() } as const),
  )
}

/** Whether a picture is on the phone, still in the browser's memory, or one of the platform's own, which are small. */
function canLoadAtOnce(url: string) {
  if (/^(blob|data):|_capacitor_file_/.test(url) || url.startsWith(settings.imageHost)) return true
  // A lazy picture that isn't part of the page never loads, but is complete if the browser still has it.
  const image = new Image()
  image.loading = 'lazy'
  image.src = url
  const isInMemory = image.complete
  image.removeAttribute('src')
  return isInMemory
}
