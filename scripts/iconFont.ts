import { readdirSync, readFileSync } from 'node:fs'
import { basename, join, resolve } from 'node:path'
import type { Plugin } from 'vite'

/**
 * Returns a function that tells whether one of Vant's own components may show an icon. The app's pages use other icons.
 */
function createIconCheck(iconStylesFile: string) {
  const vantFolder = resolve(iconStylesFile, '../..')
  const code = readdirSync(vantFolder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.mjs'))
    .map((file) => readFileSync(join(vantFolder, file), 'utf8'))
    .join('\n')
  // `VanCell` builds the names of its arrows.
  return (icon: string) => icon.startsWith('arrow') || new RegExp(`["'\`]${icon}["'\`]`).test(code)
}

const iconStylesPlugin: Plugin = {
  name: 'icon-font-mended',
  enforce: 'pre',
  transform: {
    filter: { id: /\/vant\/es\/icon\/index\.css/ },
    handler(css, id) {
      const isShown = createIconCheck(id)
      return (
        css
          // Removes the rules of all other icons: they are a quarter of the start-up styles.
          .replace(/\.van-icon-([\w-]+):before\s*{[^}]*}/g, (rule: string, icon: string) =>
            isShown(icon) ? rule : '',
          )
          // Removes the font's second URL: it is on an external server, which the Content Security Policy blocks.
          .replace(/,\s*url\(["']?\/\/[^)]*\)\s*format\([^)]*\)/g, '')
          // Adds an empty alternative text, because screen readers would read the glyphs aloud. Old web views ignore this
          // syntax and use the first declaration.
          .replace(/content:\s*("\\\w+")/g, 'content:$1;content:$1 / ""')
      )
    },
  },
}

/**
 * Moves the icon font out of the style sheet, where it is a quarter of the start-up size, into a file of its own. The
 * browser loads this file when it first draws an icon.
 */
const fontFilePlugin: Plugin = {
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

/** Vant's icon font, adapted to this app. */
export const iconFontPlugins = [iconStylesPlugin, fontFilePlugin]
