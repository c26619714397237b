/*
 * Builds complete HTML pages as strings: a catch-all page under `/hosted/` that shows the query
 * parameters it received, and one page for each legal text. Both kinds go through `renderPage`,
 * which inserts its arguments unchanged, so text from a request must pass through `escapeHtml`
 * first. The catch-all page takes its heading from the home menu entry that links to the same
 * path.
 */
import type { Platform } from '../core/platform'
import { homeMenu } from '../data/homeMenu'

/** Serves sample web pages that the app shows in a web view or links to. */
export function addHostedPageRoutes(platform: Platform) {
  // Fastify prefers more specific routes to a wildcard, so a route such as `/hosted/maps/plots`
  // can exist beside this one.
  platform.get<{ Params: { '*': string } }>('/hosted/*', (request, reply) => {
    // A second question mark is read as a separator: `?a=1?b=2` gives a=1 and b=2. Repeated keys
    // stay separate rows.
    const queryEntries = [...new URLSearchParams(request.url.split('?').slice(1).join('&'))]
    // Shows just the first six characters of a token, so the page doesn't reveal it in full.
    const rows = queryEntries.map(
      ([key, value]) =>
        `<dt>${escapeHtml(key)}</dt><dd>${escapeHtml(key === 'token' ? `${value.slice(0, 6)}…` : value) || '（空）'}</dd>`,
    )
    const path = request.url.split('?')[0]
    // Query strings are ignored on both sides. If several entries share a path, the first one
    // gives the name.
    const entry = menuEntries.find(({ jumpLink }) => jumpLink.split('?')[0] === path)
    return reply.type('text/html').send(
      renderPage(
        entry?.name ?? '功能示例',
        `<p>这里是平台网站上的功能页面，由应用在网页窗口中打开。</p>
        <h2>应用传来的信息</h2>
        ${rows.length ? `<dl>${rows.join('')}</dl>` : '<p>没有传来任何信息。</p>'}`,
      ),
    )
  })

  for (const [name, { title, chapters }] of Object.entries(legalTexts)) {
    // The body is built once at registration. Its texts are constants from this module and are
    // inserted without escaping.
    const text = chapters.map(([heading, body]) => `<h2>${heading}</h2><p>${body}</p>`).join('')
    platform.get(`/legal/${name}.html`, (_, reply) =>
      reply.type('text/html').send(renderPage(title, text)),
    )
  }
}

/**
 * Flattened once when the module loads, so entries added to the menu groups later would not be
 * found.
 */
const menuEntries = Object.values(homeMenu).flat()

/**
 * Writes numeric references, so `<` becomes `&#60;`. A single pass handles `&` too, so the
 * references it creates are not escaped again.
 */
const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`)

const renderPage = (title: string, content: string) => `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; padding: 12px; background: #f2f3f5; color: #333; font: 15px/1.7 'PingFang SC', 'Noto Sans CJK SC', sans-serif }
  main { max-width: 640px; margin: 0 auto; padding: 16px; background: #fff; border-radius: 12px }
  h1 { margin: 0 0 8px; font-size: 20px; color: #1d2129 }
  h2 { margin: 20px 0 4px; font-size: 17px; color: #1d2129 }
  p { margin: 0 }
  dl { margin: 8px 0 0 }
  dt { font-size: 13px; color: #4e5969 }
  dd { margin: 0 0 8px; padding-bottom: 8px; border-bottom: 1px solid #e5e6eb; overflow-wrap: anywhere }
</style>
</head>
<body><main><h1>${title}</h1>${content}</main></body>
</html>`

/**
 * Each key becomes part of a path: `agreement` is served at `/legal/agreement.html`.
 */
const legalTexts: Record<string, { title: string; chapters: [string, string][] }> = {
  agreement: {
    title: '平台服务协议',
    chapters: [
      ['一、服务内容', '平台为农户、经营主体和村级组织提供信息发布、交易撮合、农场管理等服务。'],
      ['二、账号', '请使用真实信息注册，妥善保管密码。账号下的操作视为您本人的操作。'],
      ['三、使用规范', '请勿发布虚假、违法或侵犯他人权益的内容。违反约定的内容会被下架。'],
      ['四、服务变更', '服务内容如有调整，我们会提前在应用内公告。您可以随时注销账号。'],
    ],
  },
  privacy: {
    title: '平台隐私政策',
    chapters: [
      [
        '一、我们收集的信息',
        '注册时的手机号码，认证时的身份信息，以及您主动上传的照片和填写的内容。',
      ],
      ['二、位置与相机', '只在您使用地图、拍照等功能并同意授权后，才会读取位置和使用相机。'],
      ['三、信息的使用', '信息只用于为您提供服务，不会出售给他人。法律另有规定的除外。'],
      ['四、您的权利', '您可以查看、更正和删除个人信息，也可以注销账号并清除数据。'],
    ],
  },
}
