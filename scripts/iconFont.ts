import { basename } from 'node:path'
import type { Plugin } from 'vite'

const mended: Plugin = {
  name: 'icon-font-mended',
  enforce: 'pre',
  transform: {
    filter: { id: /\/vant\/es\/icon\/index\.css/ },
    handler: (styles) =>
      styles
        // A second copy lies on an outside server. The page's own is all that it may load.
        .replace(/,\s*url\(["']?\/\/[^)]*\)\s*format\([^)]*\)/g, '')
        // Screen readers would speak the glyphs. Old web views know no words beside one, and take the first line.
        .replace(/content:\s*("\\\w+")/g, 'content:$1;content:$1 / ""'),
  },
}

/**
 * It stands as text inside the style sheet, a quarter of all that start-up would load. As a file of its own it comes
 * when a glyph is first drawn.
 */
const apart: Plugin = {
  name: 'icon-font-apart',
  apply: (_, { command, mode }) => command === 'build' && mode !== 'kit',
  generateBundle(_, bundle) {
    for (const asset of Object.values(bundle)) {
      if (asset.type !== 'asset' || !asset.fileName.endsWith('.css')) continue
      asset.source = String(asset.source).replace(
        /url\(["']?data:font\/(\w+);(?:charset=[\w-]+;)?base64,([^"')]+)["']?\)/g,
        (_text, format: string, content: string) => {
          const source = Buffer.from(content, 'base64')
          const file = this.emitFile({ type: 'asset', name: `icons.${format}`, source })
          return `url(./${basename(this.getFileName(file))})`
        },
      )
    }
  },
}

/** The icon font of the kit, as this app needs it. */
export const iconFont = [mended, apart]
