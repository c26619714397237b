import { expectText, tap } from './screen'
import { expect, type Page, test } from './world'

/** Opens an article with text from an untrusted author. */
async function openArticle(page: Page, text: string) {
  await page.route('**/tJyptXwfb/mh?*', (route) =>
    route.fulfill({ json: { code: 200, data: { data: { id: '1', bt: '通知', nr: text } } } }),
  )
  await page.goto('/#/pages/homePage/Article/index?id=1')
  await expectText(page, '正文')
}

const hostileScript = 'document.title = `ran`'

test('removes scripts, forms and styles from untrusted HTML', async ({ page }) => {
  const hostileHtml = {
    'a script': `<script>${hostileScript}</script>`,
    'a handler': `<img src="/none.png" onerror="${hostileScript}">`,
    'a form': '<form action="https://elsewhere.example"><input><select><option>甲</select></form>',
    'a drawing with a link': '<svg><a href="/#/away"><text y="20">x</text></a></svg>',
    'a frame': '<iframe src="/hosted/demo"></iframe>',
    'a style for the whole app': '<style>body { display: none }</style>',
    'an address for all links': '<base href="https://elsewhere.example">',
    'what passes for an open popup': '<b class="van-overlay" role="button" id="navigation">x</b>',
    'a lid on the whole app': '<div style="position:fixed;inset:-999px;z-index:9999">x</div>',
  }
  await openArticle(page, `<p>正文</p>${Object.values(hostileHtml).join('')}`)
  // The text, the bold word, the overlay and the image remain.
  await expect(page.locator('.rich-text article').locator('*')).toHaveCount(4)
  await expect(page).toHaveTitle('本地资讯')
  await tap(page, '返回')
  await expect(page.getByText('正文')).toBeHidden()
})

test("article links open in a tab, in the app or in an iframe that can't read the app's storage", async ({
  page,
  context,
}) => {
  await context.route('https://elsewhere.example/**', (route) => route.fulfill({ body: '' }))
  await openArticle(
    page,
    `<p>正文</p><a href="https://elsewhere.example/a">外面</a>
    <a href="/pages/homePage/ArticleList/index?id=1">列表</a> <a href="/hosted/demo">平台</a>
    <a href="/#/pages/homePage/ArticleList/index?id=1">转发</a>`,
  )
  const openedTab = context.waitForEvent('page')
  await page.getByText('外面').click()
  expect((await openedTab).url()).toContain('elsewhere.example')

  // A link in the app's own format, and one copied from the browser.
  for (const link of ['列表', '转发']) {
    await page.getByText(link).click()
    await expect(page.getByRole('heading', { name: '媒体聚焦' })).toBeVisible()
    await page.goBack()
  }

  await page.getByText('平台').click()
  const hostedHeading = page.frameLocator('iframe').getByRole('heading', { name: '功能示例' })
  await expect(hostedHeading).toBeVisible()
  const readApp = () => parent.localStorage.length
  await expect(hostedHeading.evaluate(readApp)).rejects.toThrow('SecurityError')
})
