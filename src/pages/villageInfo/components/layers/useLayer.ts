import { computed, ref, shallowRef } from 'vue'
import { type DictItem, getAllDictList } from '@/api/dictionary'
import type { VillageRecord } from '@/store/village'
import { drawingsOf, kindsOf, type LayerItem, type LayerNumber, layers } from './layers'
import { landTypesOf } from './listingFacts'

/** One layer of a village's map: its kinds, and the records of the kind that is chosen. */
export function useLayer(village: () => VillageRecord | undefined, first: LayerNumber) {
  const number = ref(first)
  const entries = shallowRef<DictItem[]>([])
  const kind = ref('')
  const items = shallowRef<LayerItem[]>([])
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  /** An answer to an older question is dropped. */
  let question = 0
  const firstKind = () => kinds.value[0]?.value ?? ''
  /** How the shown layer chose its kind, for another try. */
  let chose = firstKind

  const kinds = computed(() => kindsOf(number.value, entries.value))

  function ask() {
    items.value = []
    state.value = 'loading'
    return ++question
  }

  async function fill(asked: number) {
    const of = village()
    if (!of) return
    const reply = await layers[number.value].load(of, kind.value).catch(() => undefined)
    if (asked !== question) return
    if (reply?.code === 200) items.value = reply.data
    state.value = reply?.code === 200 || items.value.length ? 'loaded' : 'failed'
  }

  /** Shows a kind of the layer. */
  function showKind(wanted: string) {
    kind.value = wanted
    return fill(ask())
  }

  /** `choose` tells the kind that is shown first. */
  async function showLayer(shown: LayerNumber, choose = firstKind) {
    const asked = ask()
    chose = choose
    number.value = shown
    entries.value = []
    kind.value = ''
    const { dictionary } = layers[shown]
    if (dictionary) {
      const reply = await getAllDictList([dictionary]).catch(() => undefined)
      if (asked !== question) return
      // Without its kinds the layer would show all records as one, and new ones could have none.
      if (reply?.code !== 200) {
        state.value = 'failed'
        return
      }
      entries.value = reply.data[dictionary] ?? []
      kind.value = choose()
    }
    await fill(asked)
  }

  return {
    number,
    kinds,
    kind,
    items,
    state,
    showLayer,
    showKind,
    /** Asks again; what is shown stays until the answer has come. */
    reload: () => fill(++question),
    /** Tries again after a failure. */
    retry: () => (entries.value.length ? showKind(kind.value) : showLayer(number.value, chose)),
    drawings: computed(() => drawingsOf(number.value, items.value, kinds.value)),
    landTypes: computed(() => landTypesOf(entries.value)),
  }
}
