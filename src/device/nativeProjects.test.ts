/*
 * Compares files of the Android and iOS projects with the installed packages and with the app's
 * own code, by searching their text. The paths are relative, so the tests must run in the
 * project's root folder.
 */
import { readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { dependencies, version } from '../../package.json'
import { allowSwipeBack } from './appShell'

const read = (file: string) => readFileSync(file, 'utf8')
/**
 * Returns what the first group of the pattern captured in each match. Sorting makes the
 * comparisons independent of the order in the files, and duplicates are kept.
 */
const findMatches = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, name]) => name).sort()

interface Manifest {
  version: string
  capacitor?: object
}
const readManifest = (name: string) =>
  JSON.parse(read(`node_modules/${name}/package.json`)) as Manifest

/**
 * A dependency counts as a plug-in if its own `package.json` has a `capacitor` entry.
 */
const plugins = Object.keys(dependencies)
  .filter((name) => readManifest(name).capacitor)
  .sort()

// If plug-ins change: run `npm run phones` and commit the generated files.
test('the Android and iOS projects contain the plug-ins that the app depends on', () => {
  const android = read('android/capacitor.settings.gradle')
  const ios = read('ios/App/CapApp-SPM/Package.swift')
  expect(findMatches(android, /node_modules\/(.+)\/android'/g)).toEqual(plugins)
  expect(findMatches(ios, /path: ".*node_modules\/(.+)"/g)).toEqual(plugins)
  expect(ios).toContain(`exact: "${readManifest('@capacitor/ios').version}"`)
})

test('the app and its Android and iOS projects have the same version', () => {
  expect(findMatches(read('android/app/build.gradle'), /versionName "(.+)"/g)).toEqual([version])
  const project = read('ios/App/App.xcodeproj/project.pbxproj')
  // The version has to occur exactly twice in the Xcode project, so changing just one place fails
  // the test.
  expect(findMatches(project, /MARKETING_VERSION = (.+);/g)).toEqual([version, version])
})

test('the iOS shell receives whether a swipe may close a page', () => {
  const shell = read('ios/App/App/AppViewController.swift')
  const postMessage = vi.fn()
  // Takes the handler's name from the Swift code, so that renaming it on one side only is noticed.
  const [handler = ''] = findMatches(shell, /\.add\(SwipeBack\(\), name: "(.+)"\)/g)
  vi.stubGlobal('webkit', { messageHandlers: { [handler]: { postMessage } } })
  allowSwipeBack(true)
  vi.unstubAllGlobals()
  expect(postMessage).toHaveBeenCalledWith(true)
})
