import { expectText, tap } from './screen'
import { expect, type Page, test } from './world'

/** Opens an article with untrusted HTML, which replaces the text from the server. */
async function openArticle(page: Page, text: string) {
  await page.route('**/tJyptXwfb/mh?*', (route) =>
    route.fulfill({ json: { code: 200, data: { data: { id: '1', bt: '通知', nr: text } } } }),
  )
  await page.goto('/#/pages/homePage/Article/index?id=1')
  await expectText(page, '正文')
}

const hostileScript = 'document.title = `ran`'

test('an article shows untrusted HTML without its scripts, forms and styles', async ({ page }) => {
  const hostileHtml = {
    'a script': `<script>${hostileScript}</script>`,
    'an event handler': `<img src="/none.png" onerror="${hostileScript}">`,
    'a form': '<form action="https://elsewhere.example"><input><select><option>甲</select></form>',
    'an SVG image with a link': '<svg><a href="/#/away"><text y="20">x</text></a></svg>',
    'an iframe': '<iframe src="/hosted/demo"></iframe>',
    'a style sheet that hides the app': '<style>body { display: none }</style>',
    'a base URL for all links': '<base href="https://elsewhere.example">',
    'an element that imitates an open popup':
      '<b class="van-overlay" role="button" id="navigation">x</b>',
    'an element that covers the app':
      '<div style="position:fixed;inset:-999px;z-index:9999">x</div>',
  }
  await openArticle(page, `<p>正文</p>${Object.values(hostileHtml).join('')}`)
  // Four elements remain: the paragraph, the image, the bold text and the `div`.
  await expect(page.locator('.rich-text article').locator('*')).toHaveCount(4)
  await expect(page).toHaveTitle('本地资讯')
  await tap(page, '返回')
  await expect(page.getByText('正文')).toBeHidden()
})

test("links in an article open in a new tab, in the app or in an iframe that can't read the app's storage", async ({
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
