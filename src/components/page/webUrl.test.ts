import { afterEach, expect, test } from 'vitest'
import { settings } from '@/settings'
import { isTrusted, routeIn, untrustedSource, webUrl } from './webUrl'

const setAppUrl = (address: string) =>
  (window as unknown as { happyDOM: { setURL: (url: string) => void } }).happyDOM.setURL(address)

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
])('link %s opens %s', (link, address) => {
  expect(webUrl(link)).toBe(address)
})

test.each([
  ['https://app.example/', 'https://pages.example/home', true],
  ['https://app.example/', 'https://second.example/home', true],
  ['https://app.example/', 'http://pages.example/home', false],
  ['https://app.example/', 'https://pages.example.elsewhere.example/', false],
  ['https://app.example/', 'https://pages.example@elsewhere.example/', false],
  ['https://localhost/', 'http://localhost/', false],
  ['http://localhost:3000/', 'http://localhost:8080/', true],
  ['http://localhost:3000/', 'http://elsewhere.example/', false],
])('the app from %s trusts %s: %s', (app, address, trusted) => {
  settings.trustedHosts = ['pages.example', 'second.example']
  setAppUrl(app)
  expect(isTrusted(address)).toBe(trusted)
})

test.each([
  ['/#/pages/traceSourceH5?harvestId=1', '/pages/traceSourceH5?harvestId=1'],
  ['https://app.example/index.html?from=chat#/pages/a', '/pages/a'],
  ['https://app.example/hosted/#/pages/a', ''],
  ['https://elsewhere.example/#/pages/a', ''],
])('%s opens the app’s own page %s', (link, route) => {
  setAppUrl('https://app.example/')
  expect(routeIn(webUrl(link)!)).toBe(route)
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
  'without configured hosts, only the platform is trusted: %s has the untrusted source %s',
  (address, whose) => {
    setAppUrl('https://app.example/')
    expect(untrustedSource(address)).toBe(whose)
  },
)
