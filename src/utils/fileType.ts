const imageExtensions = 'jpeg|jpg|gif|png|svg|webp|jfif|bmp|dpg'
const videoExtensions = 'mp4|mpg|mpeg|dat|asf|avi|rm|rmvb|mov|wmv|flv|mkv|m3u8'

// A query may follow the extension, so the pattern doesn't require the end of the URL.
const extensionPattern = (extensions: string) =>
  new RegExp(`\\.(?:${extensions}|${extensions.toUpperCase()})`)
const imagePattern = extensionPattern(imageExtensions)
const videoPattern = extensionPattern(videoExtensions)

type FileType = 'image' | 'video' | 'file'

export function getFileType(address: string | null | undefined): FileType | undefined {
  if (!address) return undefined
  if (imagePattern.test(address)) return 'image'
  return videoPattern.test(address) ? 'video' : 'file'
}
