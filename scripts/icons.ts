import { readFile } from 'node:fs/promises'
import { chromium } from '@playwright/test'
import { browserPath } from './browser'

interface Picture {
  file: string
  /** In px. */
  size: number
  /** Part of the drawing to show: all of it, or only the middle, which Android launchers never cut off. */
  part?: 'whole' | 'middle'
  /** Shape of the background. If missing, only the symbol is drawn. */
  background?: 'square' | 'rounded' | 'round'
}

const android = 'android/app/src/main/res/mipmap'
const densities = { mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 }
const ios = 'ios/App/App/Assets.xcassets'

const pictures: Picture[] = [
  ...Object.entries(densities).flatMap(([density, scale]): Picture[] => [
    { file: `${android}-${density}/ic_launcher.png`, size: 48 * scale, background: 'rounded' },
    { file: `${android}-${density}/ic_launcher_round.png`, size: 48 * scale, background: 'round' },
    {
      file: `${android}-${density}/ic_launcher_foreground.png`,
      size: 108 * scale,
      part: 'whole',
    },
  ]),
  { file: `${ios}/AppIcon.appiconset/AppIcon.png`, size: 1024, background: 'square' },
  ...[1, 2, 3].map((scale) => ({
    file: `${ios}/Splash.imageset/Splash@${scale}x.png`,
    size: 160 * scale,
  })),
]

const corners = { square: '0', rounded: '18%', round: '50%' }

// `npm run icons` creates the icons and splash screens of the native apps.
const drawing = await readFile(new URL('icon.svg', import.meta.url), 'utf8')
const browser = await chromium.launch({ executablePath: browserPath() })
const page = await browser.newPage()
for (const { file, size, part = 'middle', background } of pictures) {
  await page.setViewportSize({ width: size, height: size })
  await page.setContent(`
    <style>
      body { margin: 0 }
      svg { display: block; border-radius: ${corners[background ?? 'square']} }
      #ground { display: ${background ? 'inline' : 'none'} }
    </style>
    ${part === 'middle' ? drawing.replace('0 0 108 108', '18 18 72 72') : drawing}`)
  await page.screenshot({ path: file, omitBackground: background !== 'square' })
}
await browser.close()
