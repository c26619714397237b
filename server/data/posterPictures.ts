/**
 * Builds a fixed set of pictures once, when the module loads; the values are SVG text despite the
 * .png names. The view box equals the size in pixels, so helpers and callers share one scale, and
 * later parts of a drawing cover earlier ones. The helpers are constants used while
 * `posterPictures` is created, so they have to stay above it.
 */
const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`

/**
 * Each ridge starts 34 lower and covers the foot of the one before: a top of 196 gives 196, 230,
 * 264 and 298. The curves span a width of 310, and the sides run down 600, past the bottom of the
 * pictures, which clips them.
 */
const drawHills = (top: number, colours: string[]) =>
  colours
    .map((colour, index) => {
      const y = top + index * 34
      return `<path d="M0 ${y}q78-44 155-14t155-20v600H0Z" fill="${colour}"/>`
    })
    .join('')

const sun = '<circle cx="268" cy="44" r="24" fill="#FFF6D6"/>'
const drawText = (text: string, y: number, size: number) =>
  `<text x="155" y="${y}" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="${size}" fill="#0B5D2A">${text}</text>`

/**
 * The title is centred at x = 120. Six Chinese characters at size 26 take about 156 of the 212
 * units inside the frame.
 */
const drawCertificate = (title: string, colour: string) =>
  svg(
    240,
    320,
    `<rect width="240" height="320" fill="#FFFDF4"/>
     <rect x="12" y="12" width="216" height="296" fill="none" stroke="${colour}" stroke-width="4"/>
     <circle cx="120" cy="74" r="30" fill="${colour}" fill-opacity=".16"/>
     <path d="M120 94c-22-8-20-32 0-42 20 10 22 34 0 42Zm0 0v-26" fill="none" stroke="${colour}" stroke-width="5"/>
     <text x="120" y="146" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="26" fill="#333">${title}</text>
     <path d="M40 178h160M40 204h160M40 230h110" stroke="#C9CDD4" stroke-width="7"/>
     <circle cx="178" cy="262" r="24" fill="none" stroke="#D94A3D" stroke-width="4"/>`,
  )

/**
 * Backgrounds of a harvest's page and of its poster, and pictures of certificates and test reports, by the file names
 * that the app requests.
 */
export const posterPictures = {
  'trace_source.png': svg(
    310,
    180,
    `<rect width="310" height="180" fill="#D6F5DE"/>${sun}${drawHills(104, ['#B5E8C1', '#94DBA6'])}`,
  ),
  'poster_bg.png': svg(
    310,
    536,
    `<rect width="310" height="536" fill="#DDF6E3"/>${sun}
     ${drawText('一物一码', 96, 34)}${drawText('从田间到餐桌，每一步都看得见', 126, 14)}
     ${drawHills(196, ['#B5E8C1', '#8FD9A2', '#5FC47C', '#37AE5B'])}`,
  ),
  'con_box_bg.png': svg(268, 275, '<rect width="268" height="275" fill="#fff"/>'),
  'paper_1.png': drawCertificate('绿色食品证书', '#1F9D48'),
  'paper_2.png': drawCertificate('有机产品证书', '#B7791F'),
  'paper_3.png': drawCertificate('环境检测报告', '#2B6CB0'),
  'paper_4.png': drawCertificate('残留检测报告', '#6B46C1'),
  'title_bg.png': svg(130, 22, '<rect width="130" height="22" rx="11" fill="#1F9D48"/>'),
}
