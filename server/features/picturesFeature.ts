import { readFileSync } from 'node:fs'
import type { Platform } from '../core/platform'
import { resolveProjectPath } from '../core/resolveProjectPath'
import { drawLandscape } from '../data/landscapes'
import { chooseIcon, getIconSvg, splitPath } from '../data/pictureIcons'
import { drawBasket, drawPortrait, isFarmProduct } from '../data/portraitsAndBaskets'

const photoPadding = `<!--${' '.repeat(250_000)}-->`
const invitationPath = resolveProjectPath('server/data/shareInvite.png')

/**
 * Serves the platform's pictures, drawn from the words in their path: "photos/terraces-2.jpg" is a landscape,
 * "products/orange.jpg" a basket, "people/wang.jpg" a face, "menu/green/tractor.png" the icon of that name in that
 * colour. The same path always gives the same picture. A landscape shows the `title` in the query. `size=photo` adds
 * 250 kB, so that the picture loads as slowly as a photo.
 */
export function addPictureRoutes(platform: Platform) {
  // Users save and share this picture, so it must be a real PNG file.
  platform.get('/images/project-plenta/imgs/user/share_invite.png', (_, reply) =>
    reply.type('image/png').send(readFileSync(invitationPath)),
  )
  platform.get<{
    Params: { '*': string }
    Querystring: { title?: string; size?: string }
  }>('/images/*', (request, reply) => {
    const path = request.params['*']
    if (!/\.(png|jpe?g|svg|gif|webp)$/i.test(path)) return reply.callNotFound()
    return reply
      .type('image/svg+xml')
      .header('Cache-Control', 'max-age=3600')
      .send(
        renderPicture(path.replace(/\.\w+$/, ''), request.query.title) +
          (request.query.size === 'photo' ? photoPadding : ''),
      )
  })
}

const peoplePattern =
  /^(avatar|head|headimg|portrait|people|person|expert|member|worker|cadre|moren)s?$/
const goodsPattern = /^(product|goods|produce|fruit|vegetable|harvest)s?$/
const bannerPattern = /^banners?$/
const photoPattern = /^(photo|scene|cover|landscape|bg|back|background|poster|default|plot)s?$/

function renderPicture(path: string, title?: string): string {
  const words = splitPath(path)
  const hasWord = (pattern: RegExp) => words.some((word) => pattern.test(word))
  if (hasWord(peoplePattern)) return drawPortrait(path)
  if (hasWord(bannerPattern)) return drawLandscape(path, words, title)
  if (hasWord(goodsPattern))
    return isFarmProduct(words) ? drawBasket(path, words) : renderCover(chooseIcon(words))
  if (hasWord(photoPattern)) return drawLandscape(path, words, title)
  const chosenIcon = chooseIcon(words)
  if (/mobileIcons|marker|location_icon/i.test(path)) return renderMarker(chosenIcon)
  if (chosenIcon.isBare) return renderBareIcon(chosenIcon)
  const isCover = words.includes('village') && !/(nav|resource)_\d+$/.test(path)
  return isCover || /biddingSystem\/\w+Detail$/.test(path)
    ? renderCover(chosenIcon)
    : renderTile(chosenIcon)
}

type ChosenIcon = ReturnType<typeof chooseIcon>

/** Draws an icon on a pale shade of its colour. */
const renderTile = ({ icon, colour }: ChosenIcon) => `
<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96" color="${colour}">
  <defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1">
    <stop offset="0" stop-color="currentColor" stop-opacity=".1"/>
    <stop offset="1" stop-color="currentColor" stop-opacity=".26"/>
  </linearGradient></defs>
  <rect width="96" height="96" rx="26" fill="#fff"/>
  <rect width="96" height="96" rx="26" fill="url(#g)"/>
  <circle cx="48" cy="48" r="31" fill="#fff" fill-opacity=".72"/>
  <g transform="translate(25.2 25.2) scale(1.9)">${getIconSvg(icon)}</g>
</svg>`

/** Cover for a card without a photo: like `renderTile`, but wide and without rounded corners. */
const renderCover = ({ icon, colour }: ChosenIcon) => `
<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 200 150"
  preserveAspectRatio="xMidYMid slice" color="${colour}">
  <rect width="200" height="150" fill="#fff"/>
  <rect width="200" height="150" fill="currentColor" fill-opacity=".16"/>
  <path d="M0 112q50-26 100-8t100-14v60H0Z" fill="currentColor" fill-opacity=".12"/>
  <path d="M0 130q60-20 110-6t90-8v34H0Z" fill="currentColor" fill-opacity=".16"/>
  <circle cx="100" cy="70" r="34" fill="#fff" fill-opacity=".8"/>
  <g transform="translate(77.2 47.2) scale(1.9)">${getIconSvg(icon)}</g>
</svg>`

const renderBareIcon = ({ icon, colour }: ChosenIcon) => `
<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 24 24" color="${colour}">
  ${getIconSvg(icon)}
</svg>`

/** Draws a map pin; its tip marks the position. */
const renderMarker = ({ icon, colour }: ChosenIcon) => `
<svg xmlns="http://www.w3.org/2000/svg" width="76" height="96" viewBox="0 0 38 48" color="${colour}">
  <ellipse cx="19" cy="45.6" rx="7" ry="2" fill="#000" fill-opacity=".18"/>
  <path d="M19 45C14 38 3 30 3 18.500a16 16 0 0 1 32 0C35 30 24 38 19 45Z" fill="currentColor"
    stroke="#fff" stroke-width="1.6"/>
  <circle cx="19" cy="18.5" r="11.5" fill="#fff"/>
  <g transform="translate(10.6 10.1) scale(.7)">${getIconSvg(icon)}</g>
</svg>`
