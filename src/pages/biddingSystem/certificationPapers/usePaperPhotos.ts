import { reactive, ref } from 'vue'
import { storeDocument } from '@/api/client/upload'
import type { OcrFields } from '@/api/people/certificationCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { fetchFile } from '@/device/deviceFile'
import { shrinkPhoto } from './certificationPhotoFile'
import { readPaper } from './paperReading'
import { type PaperPhoto, papersFor } from './papersToPhotograph'

/**
 * Photos of the documents for a certification. Each photo is uploaded and read at once, and kept only if it is legible.
 */
export function usePaperPhotos(type: string) {
  const papers = reactive(papersFor(type))
  const printedWords = new Map<PaperPhoto['id'], OcrFields>()
  /** Why the last photo of each document was not accepted. */
  const faults = ref<Partial<Record<PaperPhoto['id'], string>>>({})

  const store = (address: string, name: string) =>
    fetchFile({ name, address })
      .then((file) => shrinkPhoto({ name, address, file }))
      .then((file) => storeDocument(file))
      .catch((error: unknown) => {
        console.warn(error)
        return undefined
      })

  async function uploadAndRead(paper: PaperPhoto, address: string, name: string) {
    const stored = await store(address, name)
    if (!stored) return '上传失败，请再次上传'
    const reading = await readPaper(paper.id, stored.address)
    if (reading.refusal) return reading.refusal
    printedWords.set(paper.id, reading.words)
    Object.assign(paper, { imgUrl: stored.address, localImg: address })
    return undefined
  }

  /** Uploads and checks a cropped photo; clears the slot if it is unsuitable. */
  async function take(id: PaperPhoto['id'], address: string, name: string) {
    const paper = papers.find((paper) => paper.id === id)
    if (!paper) return
    const isStillHere = rememberPage()
    try {
      const errorText = await loadingWhile('上传中...', () => uploadAndRead(paper, address, name))
      faults.value[id] = errorText
      if (!errorText) return
      Object.assign(paper, { imgUrl: '', localImg: '' })
      if (isStillHere()) toast(errorText)
    } catch {
      // There was no response, so there is no reason to remove the earlier photo.
      if (isStillHere()) toast(networkErrorText)
      // The toast disappears soon, but the empty slot must still show the reason.
      if (!paper.imgUrl) faults.value[id] = '网络不好，照片没有传上，请再传一次'
    }
  }

  return { papers, faults, take, wordsOf: (id: PaperPhoto['id']) => printedWords.get(id) ?? {} }
}
