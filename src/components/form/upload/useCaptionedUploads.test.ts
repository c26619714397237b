import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { StoredFile } from '@/api/client/upload'
import { chosenFile } from '@/device/deviceFile'
import { useCaptionedUploads } from './useCaptionedUploads'
import type { PickedFile } from './useUploads'

const createPhoto = (name: string): PickedFile => ({
  ...chosenFile(new File([name], name)),
  url: name,
  source: 'camera',
})

test('a photo gets its caption once, from when it was taken, even if the upload is retried', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const sentTexts: string[] = []
  const store = vi.fn(async (file: File): Promise<StoredFile> => {
    sentTexts.push(await file.text())
    if (sentTexts.length === 1) throw new Error('no network')
    return { address: file.name, url: file.name }
  })
  let place = 'field'
  let uploads!: ReturnType<typeof useCaptionedUploads>
  const page = mount({
    setup() {
      uploads = useCaptionedUploads(store, () => {
        const caption = ` in the ${place}`
        return async ({ file, name }) => chosenFile(new File([(await file.text()) + caption], name))
      })
      return () => null
    },
  })

  uploads.add({ file: createPhoto('one') })
  place = 'village'
  await vi.waitFor(() => expect(uploads.failedCount).toBe(1))
  uploads.tiles[0]!.retry()
  await vi.waitFor(() => expect(uploads.addresses).toEqual(['one']))
  expect(sentTexts).toEqual(['one in the field', 'one in the field'])
  page.unmount()
})
