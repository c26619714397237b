const images = 'jpeg|jpg|gif|png|svg|webp|jfif|bmp|dpg'
const videos = 'mp4|mpg|mpeg|dat|asf|avi|rm|rmvb|mov|wmv|flv|mkv|m3u8'

// A query may follow the extension, so the pattern doesn't require the end of the URL.
const anyOf = (extensions: string) => new RegExp(`\\.(?:${extensions}|${extensions.toUpperCase()})`)
const image = anyOf(images)
const video = anyOf(videos)

type FileType = 'image' | 'video' | 'file'

export function getFileType(address: string | null | undefined): FileType | undefined {
  if (!address) return undefined
  if (image.test(address)) return 'image'
  return video.test(address) ? 'video' : 'file'
}
