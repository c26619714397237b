import { afterEach, expect, test } from 'vitest'
import { settings } from '@/settings'
import { getAppRoute, getUntrustedSource, isTrusted, toWebUrl } from './webUrl'

const setAppUrl = (url: string) =>
  (window as unknown as { happyDOM: { setURL: (url: string) => void } }).happyDOM.setURL(url)

afterEach(() => {
  settings.trustedHosts = undefined
  setAppUrl('http://localhost:3000/')
})

test.each([
  ['https://pages.example/a%b?rate=100%', 'https://pages.example/a%b?rate=100%'],
  ['/hosted/demo', 'http://localhost:3000/hosted/demo'],
  [' www.village.example/fair', 'http://www.village.example/fair'],
  [' java\tscript:alert(1)', undefined],
  ['data:text/html,hello', undefined],
  ['https://', undefined],
  ['', undefined],
])(
  'returns the full URL of a link to a web page, and undefined for any other link: %s',
  (link, url) => {
    expect(toWebUrl(link)).toBe(url)
  },
)

test.each([
  ['https://app.example/', 'https://pages.example/home', true],
  ['https://app.example/', 'https://second.example/home', true],
  ['https://app.example/', 'http://pages.example/home', false],
  ['https://app.example/', 'https://pages.example.elsewhere.example/', false],
  ['https://app.example/', 'https://pages.example@elsewhere.example/', false],
  ['https://localhost/', 'http://localhost/', false],
  ['http://localhost:3000/', 'http://localhost:8080/', true],
  ['http://localhost:3000/', 'http://elsewhere.example/', false],
])('whether an app loaded from %s trusts the page %s: %s', (appUrl, pageUrl, trusted) => {
  settings.trustedHosts = ['pages.example', 'second.example']
  setAppUrl(appUrl)
  expect(isTrusted(pageUrl)).toBe(trusted)
})

test.each([
  ['/#/pages/traceSourceH5?harvestId=1', '/pages/traceSourceH5?harvestId=1'],
  ['https://app.example/index.html?from=chat#/pages/a', '/pages/a'],
  ['https://app.example/hosted/#/pages/a', ''],
  ['https://elsewhere.example/#/pages/a', ''],
])('finds an app route only in links to the app’s own web build: %s → "%s"', (link, route) => {
  setAppUrl('https://app.example/')
  expect(getAppRoute(toWebUrl(link)!)).toBe(route)
})

test.each([
  ['https://app.example/hosted/demo', undefined],
  ['https://app.example/portal/api/mh/file/showFile/a.html', '用户上传的文件'],
  ['https://app.example/portal/api/%66ile/download?fileName=a.html', '用户上传的文件'],
  ['https://app.example/portal/api/mh//file/a.html', '用户上传的文件'],
  ['https://app.example/portal/api/%66ile%2f100%.html', '用户上传的文件'],
  ['https://app.example/portal/api/x%2f..%2fmh;x/file;y/a.html', '用户上传的文件'],
  ['https://app.example/portal/api/mh/;x/FILE/a.html', '用户上传的文件'],
  ['https://app.example@elsewhere.example/', 'elsewhere.example'],
])(
  'without configured hosts, only the platform’s own pages are trusted, not its uploads or other hosts: %s',
  (url, source) => {
    setAppUrl('https://app.example/')
    expect(getUntrustedSource(url)).toBe(source)
  },
)
