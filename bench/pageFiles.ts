import { readFile } from 'node:fs/promises'
import { gzipSync } from 'node:zlib'
import type { Manifest } from 'vite'

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/** Returns how many files and compressed kB a page loads after start-up, according to the build's manifest. */
export async function pageFiles(folder: string) {
  const manifest = JSON.parse(await readFile(`${folder}/.vite/manifest.json`, 'utf8')) as Manifest

  function collectFiles(key: string, visitedKeys = new Set<string>()): string[] {
    const part = manifest[key]
    if (!part || visitedKeys.has(key)) return []
    visitedKeys.add(key)
    return [
      part.file,
      ...(part.css ?? []),
      ...(part.imports ?? []).flatMap((k) => collectFiles(k, visitedKeys)),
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
