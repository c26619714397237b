import { readdirSync } from 'node:fs'
import { basename } from 'node:path'

/** The project's own ESLint rules, used in `eslint.config.js`. */

const folders = ['src', 'server', 'e2e', 'scripts', 'bench']
/** File names that may occur in several folders. */
const sharedNames = new Set(['routes.ts', 'index.html'])

const findDuplicateNames = () => {
  const seenNames = new Set()
  const duplicateNames = new Set()
  for (const folder of folders)
    for (const file of readdirSync(folder, { recursive: true, withFileTypes: true })) {
      const name = file.name.toLowerCase()
      if (!file.isFile() || sharedNames.has(name)) continue
      if (seenNames.has(name)) duplicateNames.add(name)
      seenNames.add(name)
    }
  return duplicateNames
}
let duplicateNames

/** Matches CSS that the oldest supported web views don't support and the build doesn't convert. */
const unsupportedCssPattern =
  /(?<=^\s*)(?:rotate|scale|translate):(?= [^,]*;$)|\bsafe (?:center|end)\b/gm
const colourPattern = /(?<![&\w/])#(?:[\da-f]{8}|[\da-f]{6}|[\da-f]{3,4})(?![\w-])/gi

export const houseRules = {
  rules: {
    /** Reports a file name that occurs twice: with unique names, typing a name into the editor finds the file. */
    'one-file-a-name': {
      create: (context) => ({
        Program(node) {
          duplicateNames ??= findDuplicateNames()
          const name = basename(context.filename)
          if (duplicateNames.has(name.toLowerCase()))
            context.report({ node, message: `Another file is also called ${name}.` })
        },
      }),
    },
    /** Reports colour codes: colours are defined in `src/styles/`, where their contrast can be compared. */
    'named-colours': {
      create: ({ sourceCode, report }) => ({
        Program() {
          for (const { index, 0: text } of sourceCode.text.matchAll(colourPattern))
            report({
              loc: sourceCode.getLocFromIndex(index),
              message: `Define ${text} in src/styles/tokens.css, and use its name here.`,
            })
        },
      }),
    },
    /** Reports CSS that older web views don't support. */
    'known-styles': {
      create: ({ filename, sourceCode, report }) => ({
        Program() {
          if (!filename.endsWith('.vue')) return
          for (const { index, 0: text } of sourceCode.text.matchAll(unsupportedCssPattern))
            report({
              loc: sourceCode.getLocFromIndex(index),
              message: `Older web views don't support "${text}".`,
            })
        },
      }),
    },
  },
}
