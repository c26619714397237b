import { computed, ref } from 'vue'
import { noAnswer, toast } from '@/app/messages'

/** What the server told: whether the mark is set. Nothing when it told neither. */
type Told = Promise<boolean | undefined>

/** Something that a user sets on a record and takes back again, such as "收藏". One change at a time. */
export function useMark(read: () => Told, change: (set: boolean) => Told) {
  const told = ref<boolean>()
  const marked = computed(() => !!told.value)
  let question = 0
  let changes = false

  async function load() {
    const asked = ++question
    const answer = await read().catch(() => undefined)
    if (asked === question) told.value = answer ?? told.value
  }

  async function toggle() {
    if (changes) return
    changes = true
    const wanted = !marked.value
    // On a slow line he taps before it is known whether the mark is set: it must not be set twice.
    if (told.value === undefined) await load()
    if (told.value === undefined) toast(noAnswer)
    else if (marked.value !== wanted) {
      const answer = await change(wanted).catch(() => void toast(noAnswer))
      if (answer !== undefined) {
        told.value = answer
        // What was asked before says nothing any more; others may have changed the same.
        await load()
      }
    }
    changes = false
  }

  return { marked, load, toggle }
}
