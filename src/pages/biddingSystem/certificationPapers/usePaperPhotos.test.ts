import { expect, test, vi } from 'vitest'
import { storeDocument } from '@/api/client/upload'
import { readIdentityCard } from '@/api/people/certificationCalls'
import { personType } from '../certification/certifiedKinds'
import { usePaperPhotos } from './usePaperPhotos'

vi.mock('@/api/client/upload', () => ({ storeDocument: vi.fn() }))
vi.mock('@/api/people/certificationCalls', () => ({ readIdentityCard: vi.fn() }))
vi.mock('@/device/deviceFile', () => ({ fetchFile: vi.fn().mockResolvedValue({}) }))
vi.mock('./certificationPhotoFile', () => ({ shrinkPhoto: vi.fn() }))

const createReply = (idcard_number_type: number, code = 200) => ({
  code,
  msg: '',
  data: {
    idcard_number_type,
    words_result: { 姓名: { words: '田小满' }, 公民身份号码: { words: '430108198605211234' } },
  },
})

test.each([
  ['can’t be uploaded', undefined, createReply(1), 'first.jpg'],
  ['can’t be read', 'second.jpg', createReply(1, 500), 'first.jpg'],
  ['shows the wrong side', 'second.jpg', createReply(0), ''],
])(
  'removes the accepted photo only if its replacement is unsuitable: it %s',
  async (_, url, reply, kept) => {
    vi.spyOn(console, 'warn').mockReturnValue()
    vi.mocked(storeDocument).mockResolvedValueOnce({ address: 'first.jpg', url: 'first.jpg' })
    vi.mocked(readIdentityCard).mockResolvedValue(createReply(1))
    const { papers, errorTexts, addPhoto } = usePaperPhotos(personType)
    const paper = papers.find(({ id }) => id === 2)!
    await addPhoto(2, 'blob:1', 'first.jpg')
    expect(paper.imgUrl).toBe('first.jpg')

    if (url) vi.mocked(storeDocument).mockResolvedValueOnce({ address: url, url })
    else vi.mocked(storeDocument).mockRejectedValueOnce(new Error('offline'))
    vi.mocked(readIdentityCard).mockResolvedValue(reply)
    await addPhoto(2, 'blob:2', 'second.jpg')
    expect(paper.imgUrl).toBe(kept)
    expect(!!errorTexts.value[2]).toBe(!kept)
  },
)
