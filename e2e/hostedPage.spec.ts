import { expect, test } from '@playwright/test'

/** A hosted map that, like the platform's own, isn't written for iframes. */
const hostedMap = `<script>
  const map = { locationPoi: (...given) => postMessage([{ type: 'selectPoi', data: given }, { type: 'later' }], '*') }
</script>`

const app = `<iframe src="https://maps.example/"></iframe><script>
  var heard = []
  addEventListener('message', ({ data, origin }) => heard.push({ data, origin }))
  var call = (name, ...args) => frames[0].postMessage({ call: name, args }, 'https://maps.example')
</script>`

const specialCharacters = '"it\'s"\\\n</script>'
const args = [undefined, 28.2, specialCharacters, false]

for (const [address, answers] of [
  ['https://localhost/', true],
  // Other sites that embed the map can't control it.
  ['https://elsewhere.example/', false],
] as const)
  test(`in the phone's web view, a hosted map ${answers ? 'obeys the app' : 'ignores strangers'}`, async ({
    page,
  }) => {
    await page.addInitScript({ path: 'public/hostedPage.js' })
    await page.route('https://maps.example/', (route) =>
      route.fulfill({ contentType: 'text/html', body: hostedMap }),
    )
    await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: app }))
    await page.goto(address)
    const receivedMessages = await page.evaluate(async (given) => {
      const { call, heard } = window as unknown as {
        call: (name: string, ...args: unknown[]) => void
        heard: unknown[]
      }
      call('locationPoi', ...given)
      await new Promise((resolve) => setTimeout(resolve, 300))
      return heard
    }, args)
    const expectedMessages = [{ type: 'selectPoi', data: args }, { type: 'later' }]
    expect(receivedMessages).toEqual(
      answers ? [{ data: expectedMessages, origin: 'https://maps.example' }] : [],
    )
  })
