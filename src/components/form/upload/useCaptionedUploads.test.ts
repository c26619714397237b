import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { StoredFile } from '@/api/client/upload'
import { type ChosenFile, toChosenFile } from '@/device/deviceFile'
import { useCaptionedUploads } from './useCaptionedUploads'
import type { PickedFile } from './useUploads'

const createPhoto = (name: string): PickedFile => ({
  ...toChosenFile(new File([name], name)),
  url: name,
  source: 'camera',
})

test('the caption shows where the photo was taken; a retried upload doesn’t print it again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const sentTexts: string[] = []
  const uploadFile = vi.fn(async (file: File): Promise<StoredFile> => {
    sentTexts.push(await file.text())
    if (sentTexts.length === 1) throw new Error('no network')
    return { address: file.name, url: file.name }
  })
  let place = 'field'
  let uploads!: ReturnType<typeof useCaptionedUploads>
  const page = mount({
    setup() {
      uploads = useCaptionedUploads(uploadFile, () => {
        const caption = ` in the ${place}`
        return async ({ file, name }) =>
          toChosenFile(new File([(await file.text()) + caption], name))
      })
      return () => null
    },
  })

  uploads.add({ file: createPhoto('one') })
  place = 'village'
  await vi.waitFor(() => expect(uploads.failedCount).toBe(1))
  uploads.tiles[0]!.retry()
  await vi.waitFor(() => expect(uploads.storedUrls).toEqual(['one']))
  expect(sentTexts).toEqual(['one in the field', 'one in the field'])
  page.unmount()
})

test('prints the caption of each photo while earlier ones are still uploading', async () => {
  const printCaption = vi.fn(async (photo: ChosenFile) => photo)
  const page = mount({
    setup() {
      const uploads = useCaptionedUploads(
        () => new Promise<StoredFile>(() => {}),
        () => printCaption,
      )
      uploads.add({ file: [createPhoto('one'), createPhoto('two')] })
      return () => null
    },
  })
  await vi.waitFor(() => expect(printCaption).toHaveBeenCalledTimes(2))
  page.unmount()
})
