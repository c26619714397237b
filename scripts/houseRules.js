import { readdirSync } from 'node:fs'
import { basename } from 'node:path'

/** The project's own ESLint rules, used in `eslint.config.js`. */

const folders = ['src', 'server', 'e2e', 'scripts', 'bench']
/** File names that each package has, distinguished by folder. */
const sharedNames = new Set(['routes.ts', 'index.html'])

const namesTwice = () => {
  const seen = new Set()
  const twice = new Set()
  for (const folder of folders)
    for (const file of readdirSync(folder, { recursive: true, withFileTypes: true })) {
      const name = file.name.toLowerCase()
      if (!file.isFile() || sharedNames.has(name)) continue
      if (seen.has(name)) twice.add(name)
      seen.add(name)
    }
  return twice
}
let twice

/** CSS that the oldest supported web views lack and the build doesn't convert. */
const tooNew = /(?<=^\s*)(?:rotate|scale|translate):(?= [^,]*;$)|\bsafe (?:center|end)\b/gm
const colour = /(?<![&\w/])#(?:[\da-f]{8}|[\da-f]{6}|[\da-f]{3,4})(?![\w-])/gi

export const houseRules = {
  rules: {
    /** File names are unique, so that a name typed into the editor finds one file. */
    'one-file-a-name': {
      create: (context) => ({
        Program(node) {
          twice ??= namesTwice()
          const name = basename(context.filename)
          if (twice.has(name.toLowerCase()))
            context.report({ node, message: `Another file is called ${name}, too.` })
        },
      }),
    },
    /** Reports colour codes: colours are defined in one place to compare their contrast. */
    'named-colours': {
      create: ({ sourceCode, report }) => ({
        Program() {
          for (const { index, 0: found } of sourceCode.text.matchAll(colour))
            report({
              loc: sourceCode.getLocFromIndex(index),
              message: `${found} needs a name in src/styles/tokens.css.`,
            })
        },
      }),
    },
    /** Reports CSS that has no effect on the phones of most of our users. */
    'known-styles': {
      create: ({ filename, sourceCode, report }) => ({
        Program() {
          if (!filename.endsWith('.vue')) return
          for (const { index, 0: found } of sourceCode.text.matchAll(tooNew))
            report({
              loc: sourceCode.getLocFromIndex(index),
              message: `Older web views know no "${found}".`,
            })
        },
      }),
    },
  },
}
