import { Capacitor } from '@capacitor/core'
import { expect, test, vi } from 'vitest'
import { appCache } from './appCache'

const disk = vi.hoisted(() => {
  const folders: Record<string, object[]> = {
    '': [
      { name: 'photos', type: 'directory', size: 4096 },
      { name: 'kept.pdf', type: 'file', size: 5 },
      { name: 'plan.pdf', type: 'file', size: 7 },
    ],
    '/photos': [{ name: 'rice.jpg', type: 'file', size: 100 }],
  }
  return {
    readdir: async ({ path }: { path: string }) => ({ files: folders[path] }),
    rmdir: vi.fn(async () => {}),
    deleteFile: vi.fn(async ({ path }: { path: string }) => {
      if (path === 'kept.pdf') throw new Error('in use')
    }),
  }
})
vi.mock('@capacitor/filesystem', () => ({ Directory: { Cache: 'CACHE' }, Filesystem: disk }))

test('on phones, returns the size of all cached files, and deletes those that aren’t in use', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  expect(await appCache.size()).toBe(112)
  await appCache.clear()
  const directory = 'CACHE'
  expect(disk.rmdir).toHaveBeenCalledWith({ path: 'photos', directory, recursive: true })
  expect(disk.deleteFile).toHaveBeenCalledWith({ path: 'plan.pdf', directory })
})
