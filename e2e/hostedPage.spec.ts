import { expect, test } from '@playwright/test'

/** A hosted map that, like the platform's maps, isn't written to run in an iframe. */
const hostedMap = `<script>
  const map = { locationPoi: (...given) => postMessage([{ type: 'selectPoi', data: given }, { type: 'later' }], '*') }
</script>`

const app = `<iframe src="https://maps.example/"></iframe><script>
  var messages = []
  addEventListener('message', ({ data, origin }) => messages.push({ data, origin }))
  var call = (name, ...args) => frames[0].postMessage({ call: name, args }, 'https://maps.example')
</script>`

const specialCharacters = '"it\'s"\\\n</script>'
const args = [undefined, 28.2, specialCharacters, false]

for (const [siteUrl, isApp] of [
  ['https://localhost/', true],
  // A site other than the app.
  ['https://elsewhere.example/', false],
] as const)
  test(`a hosted map in an iframe ${isApp ? 'executes calls from the app' : 'ignores calls from other sites'}`, async ({
    page,
  }) => {
    await page.addInitScript({ path: 'public/hostedPage.js' })
    await page.route('https://maps.example/', (route) =>
      route.fulfill({ contentType: 'text/html', body: hostedMap }),
    )
    await page.route(siteUrl, (route) => route.fulfill({ contentType: 'text/html', body: app }))
    await page.goto(siteUrl)
    const receivedMessages = await page.evaluate(async (callArgs) => {
      const { call, messages } = window as unknown as {
        call: (name: string, ...args: unknown[]) => void
        messages: unknown[]
      }
      call('locationPoi', ...callArgs)
      await new Promise((resolve) => setTimeout(resolve, 300))
      return messages
    }, args)
    const expectedMessages = [{ type: 'selectPoi', data: args }, { type: 'later' }]
    expect(receivedMessages).toEqual(
      isApp ? [{ data: expectedMessages, origin: 'https://maps.example' }] : [],
    )
  })
