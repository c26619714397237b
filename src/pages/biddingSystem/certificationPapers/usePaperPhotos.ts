import { reactive, ref } from 'vue'
import { storeDocument } from '@/api/client/upload'
import type { PrintedWords } from '@/api/people/certificationCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { noAnswer, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { fetchFile } from '@/device/deviceFile'
import { photoFile } from './certificationPhotoFile'
import { readPaper } from './paperReading'
import { type PaperPhoto, papersFor } from './papersToPhotograph'

/**
 * Photos of the documents for a certification. Each photo is uploaded and read at once, and kept only if it is legible.
 */
export function usePaperPhotos(type: string) {
  const papers = reactive(papersFor(type))
  const words = new Map<PaperPhoto['id'], PrintedWords>()
  /** Why the last photo of each document was not accepted. */
  const faults = ref<Partial<Record<PaperPhoto['id'], string>>>({})

  const store = (address: string, name: string) =>
    fetchFile({ name, address })
      .then((file) => photoFile({ name, address, file }))
      .then((file) => storeDocument(file))
      .catch((error: unknown) => {
        console.warn(error)
        return undefined
      })

  async function examine(paper: PaperPhoto, address: string, name: string) {
    const stored = await store(address, name)
    if (!stored) return '上传失败，请再次上传'
    const reading = await readPaper(paper.id, stored.address)
    if (reading.refusal) return reading.refusal
    words.set(paper.id, reading.words)
    Object.assign(paper, { imgUrl: stored.address, localImg: address })
    return undefined
  }

  /** Takes a cropped photo for a document. An unsuitable photo empties the slot. */
  async function take(id: PaperPhoto['id'], address: string, name: string) {
    const paper = papers.find((paper) => paper.id === id)
    if (!paper) return
    const stillHere = rememberPage()
    try {
      const fault = await loadingWhile('上传中...', () => examine(paper, address, name))
      faults.value[id] = fault
      if (!fault) return
      Object.assign(paper, { imgUrl: '', localImg: '' })
      if (stillHere()) toast(fault)
    } catch {
      // There was no response, so there is no reason to remove the earlier photo.
      if (stillHere()) toast(noAnswer)
      // The toast disappears soon, but the empty slot must still show the reason.
      if (!paper.imgUrl) faults.value[id] = '网络不好，照片没有传上，请再传一次'
    }
  }

  return { papers, faults, take, wordsOf: (id: PaperPhoto['id']) => words.get(id) ?? {} }
}
