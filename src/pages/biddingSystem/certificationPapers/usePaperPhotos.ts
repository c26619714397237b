import { reactive, ref } from 'vue'
import { storeDocument } from '@/api/client/upload'
import type { OcrFields } from '@/api/people/certificationCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { fetchFile } from '@/device/deviceFile'
import { shrinkPhoto } from './certificationPhotoFile'
import { readPaper } from './paperReading'
import { createPapers, type PaperPhoto } from './papersToPhotograph'

/**
 * Photos of the documents for a certification. Each photo is uploaded and read by OCR immediately, and kept only if it
 * shows the right document legibly.
 */
export function usePaperPhotos(type: string) {
  const papers = reactive(createPapers(type))
  const ocrFieldsById = new Map<PaperPhoto['id'], OcrFields>()
  /** Error text for each document: why its last photo was not accepted, or that the photo is missing. */
  const errorTexts = ref<Partial<Record<PaperPhoto['id'], string>>>({})

  const storePhoto = (photoUrl: string, name: string) =>
    fetchFile({ name, address: photoUrl })
      .then((file) => shrinkPhoto({ name, address: photoUrl, file }))
      .then((file) => storeDocument(file))
      .catch((error: unknown) => {
        console.warn(error)
        return undefined
      })

  async function uploadAndRead(paper: PaperPhoto, photoUrl: string, name: string) {
    const storedPhoto = await storePhoto(photoUrl, name)
    if (!storedPhoto) return '上传失败，请再次上传'
    const { errorText, isUnsuitable, ocrFields } = await readPaper(paper.id, storedPhoto.address)
    if (isUnsuitable) Object.assign(paper, { imgUrl: '', localImg: '' })
    if (errorText) return errorText
    ocrFieldsById.set(paper.id, ocrFields)
    Object.assign(paper, { imgUrl: storedPhoto.address, localImg: photoUrl })
    return undefined
  }

  /**
   * Uploads and checks a cropped photo. If it is unsuitable, the earlier one is removed; after any other failure, the
   * earlier one stays.
   */
  async function addPhoto(id: PaperPhoto['id'], photoUrl: string, name: string) {
    const paper = papers.find((paper) => paper.id === id)
    if (!paper) return
    const isStillHere = rememberPage()
    try {
      const errorText = await loadingWhile('上传中...', () => uploadAndRead(paper, photoUrl, name))
      errorTexts.value[id] = paper.imgUrl ? undefined : errorText
      if (errorText && isStillHere()) toast(errorText)
    } catch {
      // OCR got no response, so there is no reason to remove the earlier photo.
      if (isStillHere()) toast(networkErrorText)
      // The toast disappears soon, so the empty upload box also shows the reason.
      if (!paper.imgUrl) errorTexts.value[id] = '网络不好，照片没有传上，请再传一次'
    }
  }

  return {
    papers,
    errorTexts,
    addPhoto,
    getOcrFields: (id: PaperPhoto['id']) => ocrFieldsById.get(id) ?? {},
  }
}
