import { drawLandscape } from './landscapes'

/** For each kind of village plan, the name of its image file and the word that selects the landscape. */
const planScenes = {
  tdly: 'plot',
  cyfz: 'farm',
  ggfwss: 'school',
  dljt: 'river',
  sthjbh: 'forest',
  lswh: 'homestead',
}

/** Images for village pages, by file name. `addPictureRoutes` draws the others. */
export const villageArt = {
  ...Object.fromEntries(
    Object.entries(planScenes).map(([name, word]) => [`${name}.png`, drawLandscape(name, [word])]),
  ),
  'village-property.png': `
<svg xmlns="http://www.w3.org/2000/svg" width="1500" height="304" viewBox="0 0 750 152"
  font-family="sans-serif" fill="#fff">
  <defs><linearGradient id="shade"><stop offset=".2" stop-color="#0b5a2a" stop-opacity=".86"/>
    <stop offset="1" stop-color="#0b5a2a" stop-opacity="0"/></linearGradient></defs>
  <g transform="translate(0 -170)">${drawLandscape('trading', ['terraces'])}</g>
  <rect width="750" height="152" fill="url(#shade)"/>
  <text x="40" y="72" font-size="38" font-weight="700">产权交易一张图</text>
  <text x="40" y="117" font-size="30">打开地图，看看哪些地可以流转 ›</text>
</svg>`,
  'ycj.png': `
<svg xmlns="http://www.w3.org/2000/svg" width="220" height="220" viewBox="-55 -55 110 110"
  fill="none" stroke="#C2272B" text-anchor="middle">
  <g transform="rotate(-18)">
    <circle r="50" stroke-width="3"/><circle r="44" stroke-width="1.5"/>
    <text y="9" font-family="sans-serif" font-size="26" font-weight="700" fill="#C2272B"
      stroke="none">已成交</text>
  </g>
</svg>`,
}
