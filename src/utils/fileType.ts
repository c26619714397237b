const imageExtensions = 'jpeg|jpg|gif|png|svg|webp|jfif|bmp|dpg'
const videoExtensions = 'mp4|mpg|mpeg|dat|asf|avi|rm|rmvb|mov|wmv|flv|mkv|m3u8'

// A query may follow the extension, so the pattern doesn't require the end of the URL.
const createExtensionPattern = (extensions: string) =>
  new RegExp(`\\.(?:${extensions}|${extensions.toUpperCase()})`)
const imagePattern = createExtensionPattern(imageExtensions)
const videoPattern = createExtensionPattern(videoExtensions)

type FileType = 'image' | 'video' | 'file'

export function getFileType(url: string | null | undefined): FileType | undefined {
  if (!url) return undefined
  if (imagePattern.test(url)) return 'image'
  return videoPattern.test(url) ? 'video' : 'file'
}
