import { expect, test } from 'vitest'
import { settings } from '@/settings'
import { splitIntoParts } from './legalBlocks'
import { type PolicyForm, privacyPolicy } from './privacyPolicyText'

const linesOf = (form: PolicyForm) =>
  privacyPolicy(form, settings.operator).flatMap((block) =>
    block.kind === 'list' ? block.lines : [block.text],
  )

const [personal, location, apps, log] = ['个人信息', '位置信息', '已安装的应用列表', '日志信息']
const device = 'Android ID或者OAID'

test.each<[PolicyForm, (string | undefined)[], number, boolean]>([
  ['page', [personal, location, apps, log, device, 'Wi-Fi的SSID和BSSID'], 5, true],
  ['popup', [personal, location, device, apps, log], 5, true],
  ['short', [personal, location, apps, log], 2, false],
  ['plain', [personal, location, log], 0, false],
])(
  'the version "%s" contains exactly the information, SDKs and contact details meant for it',
  (form, expectedKinds, sdkCount, hasContact) => {
    const lines = linesOf(form)
    const start = lines.indexOf('一、我们收集的信息') + 2
    const kinds = lines.slice(start, lines.indexOf('二、信息的存储'))
    expect(kinds.map((line) => line.replaceAll('__', '').split('：')[0])).toEqual(expectedKinds)
    expect(lines.filter((line) => line.startsWith('SDK名称'))).toHaveLength(sdkCount)
    expect(lines.some((line) => line.includes(settings.operator.phone))).toBe(hasContact)
    expect(lines.some((line) => line.includes('__'))).toBe(form === 'page')
  },
)

test('splits a text into emphasised text, plain text and links', () => {
  expect(splitIntoParts('__位置__：见https://a.example/b')).toEqual([
    { kind: 'emphasised', text: '位置' },
    { kind: 'plain', text: '：见' },
    { kind: 'link', text: 'https://a.example/b' },
  ])
})
