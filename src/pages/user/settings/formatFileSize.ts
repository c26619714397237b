const units = ['KB', 'MB', 'GB']

/** Formats a number of bytes, for example as "1.50MB". */
export function formatFileSize(bytes: number) {
  if (bytes < 1024) return `${bytes}B`
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), units.length)
  return `${(bytes / 1024 ** power).toFixed(2)}${units[power - 1]}`
}
