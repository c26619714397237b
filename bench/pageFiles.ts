import { readFile } from 'node:fs/promises'
import { gzipSync } from 'node:zlib'
import type { Manifest } from 'vite'

const middleOf = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/** Returns how many files, and how many compressed kB, a page loads beyond start-up, from the build's manifest. */
export async function pageFiles(folder: string) {
  const manifest = JSON.parse(await readFile(`${folder}/.vite/manifest.json`, 'utf8')) as Manifest

  function filesOf(key: string, met = new Set<string>()): string[] {
    const part = manifest[key]
    if (!part || met.has(key)) return []
    met.add(key)
    return [part.file, ...(part.css ?? []), ...(part.imports ?? []).flatMap((k) => filesOf(k, met))]
  }
  const atStart = new Set(filesOf('index.html'))
  const routes = Object.keys(manifest).filter((key) => key.endsWith('/routes.ts'))
  const pages = routes.flatMap((key) => manifest[key]?.dynamicImports ?? [])

  const sizes = new Map<string, number>()
  for (const file of new Set(pages.flatMap((page) => filesOf(page))))
    sizes.set(file, gzipSync(await readFile(`${folder}/${file}`)).length / 1000)
  const fetched = pages.map((page) => filesOf(page).filter((file) => !atStart.has(file)))
  const counts = fetched.map((files) => files.length)
  const weights = fetched.map((files) => files.reduce((sum, file) => sum + sizes.get(file)!, 0))
  return { files: middleOf(counts), mostFiles: Math.max(...counts), size: middleOf(weights) }
}
