import type { Page } from '@playwright/test'
import type { FetchFirstRow, PageRow, PageRows } from '../pageTable'
import { card, top } from '../screen'

const villageQuery = async (fetchFirstRow: FetchFirstRow) => ({
  villageId: (await fetchFirstRow('/portal/api/portals/villageInfo/getPageList')).id,
})

const openPage = (page: Page, route: string) =>
  page.goto(new URL(`/#/pages/villageInfo/${route}`, page.url()).href)

/** Opens a village before the tested page, because the page shows the village that was opened last. */
async function openVillage(page: Page) {
  await openPage(page, 'home/index')
  await card(page, '枫坪村').getByRole('button').click()
  await page.getByRole('heading', { name: '乡村动态' }).waitFor()
}

/** Returns the row for a page that gets its record from the map page: it is opened from the first card there. */
const openedFromMap = (layer: number, action: '查看' | '编辑'): PageRow => ({
  loginAs: 'official',
  worksWithoutServer: true,
  async prepare(page) {
    await openVillage(page)
    await openPage(page, `villageOnePic/mapOnePic?picType=${layer}`)
    await card(page).getByRole('button', { name: action }).first().click()
    await top(page)
      .getByRole('heading', { level: 1, name: /详情|编辑/ })
      .waitFor()
  },
})

export default {
  'pages/villageInfo/villagePlan/index': { query: villageQuery },
  'pages/villageInfo/villageOnePic/mapOnePic': { loginAs: 'official', query: villageQuery },
  'pages/villageInfo/villageOnePic/travelOnePic/index': { query: villageQuery },
  'pages/villageInfo/villageOnePic/travelOnePic/detail': openedFromMap(1, '查看'),
  'pages/villageInfo/villageOnePic/travelOnePic/form': openedFromMap(1, '编辑'),
  'pages/villageInfo/villageOnePic/propertyOnePic/index': { query: villageQuery },
  'pages/villageInfo/villageOnePic/propertyOnePic/detail': openedFromMap(2, '查看'),
  'pages/villageInfo/villageOnePic/propertyOnePic/form': openedFromMap(2, '编辑'),
  'pages/villageInfo/villageOnePic/planOnePic/index': {
    worksWithoutServer: true,
    async prepare(page) {
      await openVillage(page)
      await openPage(page, 'villageOnePic/planOnePic/index')
      await card(page).first().waitFor()
    },
  },
  'pages/villageInfo/villageOnePic/planOnePic/detail': openedFromMap(3, '查看'),
  'pages/villageInfo/villageOnePic/planOnePic/form': openedFromMap(3, '编辑'),
  'pages/villageInfo/villageOnePic/landOnePic/index': { query: villageQuery },
  'pages/villageInfo/villageOnePic/landOnePic/detail': openedFromMap(4, '查看'),
  'pages/villageInfo/villageOnePic/homestayOnePic/detail': openedFromMap(5, '查看'),
  'pages/villageInfo/villageOnePic/homestayOnePic/form': openedFromMap(5, '编辑'),
  'pages/villageInfo/villageCommon/editPage': {
    query: { location: '[28.2,112.95]' },
    worksWithoutServer: true,
  },
} satisfies PageRows
