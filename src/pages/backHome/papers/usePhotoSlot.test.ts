import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { FileRefused, type StoredFile } from '@/api/client/upload'
import { refused, taken } from '@/app/outcome'
import { usePhotoSlot } from './usePhotoSlot'

interface Answer {
  resolve: (stored: StoredFile) => void
  reject: (cause: Error) => void
}
const answers = vi.hoisted((): Answer[] => [])
vi.mock('@/api/client/upload', () => ({
  FileRefused: class extends Error {},
  storeEntityFile: () => new Promise((resolve, reject) => answers.push({ resolve, reject })),
}))

beforeEach(() => {
  answers.length = 0
  vi.spyOn(console, 'warn').mockReturnValue()
})

const photo = (name: string) => ({
  name,
  url: name,
  address: name,
  source: 'camera' as const,
  file: new File([], name),
})
const settled = () => new Promise((resolve) => setTimeout(resolve))
const arrive = (url: string) => answers.at(-1)?.resolve({ address: url, url })

function slot() {
  let place!: ReturnType<typeof usePhotoSlot>
  mount({
    setup() {
      place = usePhotoSlot('old.jpg')
      return () => null
    },
  })
  return place
}

test('only the photo chosen last takes the place, and leaving waits for it', async () => {
  const place = slot()
  for (const name of ['first', 'second']) {
    place.take(photo(name))
    await settled()
  }
  const arrived = place.arrived()
  expect(place.address.value).toBe('old.jpg')
  arrive('second.jpg')
  expect(await arrived).toBe(taken)
  answers[0]?.resolve({ address: 'first.jpg', url: 'first.jpg' })
  await settled()
  expect(place.address.value).toBe('second.jpg')
})

test('a photo that a break has stopped goes on by itself', async () => {
  const place = slot()
  place.take(photo('card'))
  await settled()
  const arrived = place.arrived()
  answers[0]?.reject(new Error('no network'))
  expect(await arrived).toEqual(refused('有文件上传失败，请点这里重试或删除'))
  dispatchEvent(new Event('online'))
  await settled()
  arrive('card.jpg')
  expect(await place.arrived()).toBe(taken)
  expect(place.address.value).toBe('card.jpg')
})

test('a refused photo leaves the earlier one, is told, and holds nobody for ever', async () => {
  const place = slot()
  place.take(photo('card'))
  await settled()
  const arrived = place.arrived()
  answers[0]?.reject(new FileRefused('图片不清晰'))
  expect(await arrived).toMatchObject({ isShown: true })
  expect([place.refusal.value, place.address.value]).toEqual(['图片不清晰', 'old.jpg'])
  expect(await place.arrived()).toBe(taken)
})
