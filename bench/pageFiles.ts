import { readFile } from 'node:fs/promises'
import { gzipSync } from 'node:zlib'
import type { Manifest } from 'vite'

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/**
 * Returns how many files a page loads in addition to the start-up files (median and maximum), and their compressed size
 * in kB (median). Reads the files of each page from the build's manifest.
 */
export async function measurePageFiles(folder: string) {
  const manifest = JSON.parse(await readFile(`${folder}/.vite/manifest.json`, 'utf8')) as Manifest

  function collectFiles(key: string, visitedKeys = new Set<string>()): string[] {
    const chunk = manifest[key]
    if (!chunk || visitedKeys.has(key)) return []
    visitedKeys.add(key)
    return [
      chunk.file,
      ...(chunk.css ?? []),
      ...(chunk.imports ?? []).flatMap((importKey) => collectFiles(importKey, visitedKeys)),
    ]
  }
  const startupFiles = new Set(collectFiles('index.html'))
  const routes = Object.keys(manifest).filter((key) => key.endsWith('/routes.ts'))
  const pages = routes.flatMap((key) => manifest[key]?.dynamicImports ?? [])

  const sizes = new Map<string, number>()
  for (const file of new Set(pages.flatMap((page) => collectFiles(page))))
    sizes.set(file, gzipSync(await readFile(`${folder}/${file}`)).length / 1000)
  const filesPerPage = pages.map((page) =>
    collectFiles(page).filter((file) => !startupFiles.has(file)),
  )
  const counts = filesPerPage.map((files) => files.length)
  const pageSizes = filesPerPage.map((files) =>
    files.reduce((sum, file) => sum + sizes.get(file)!, 0),
  )
  return { files: median(counts), mostFiles: Math.max(...counts), size: median(pageSizes) }
}
