/*
 * Rows for the pages of the crop check. Most queries start from fetchVillage, which reads the
 * account's first task, and then rename or shorten the codes to suit the page. Two forms can't be
 * opened by a query alone, so their prepare functions walk through the user interface: openMap
 * chooses the task and the village, then openCheck taps a plot or openNewPlot draws one.
 */
import type { Page } from '@playwright/test'
import type { FetchFirstRow, PageRows } from '../pageTable'
import { getStableBox, tapMarker } from '../screen'

interface Task {
  taskId: string
  taskName: string
  checkFactor: string
  role: string
  allocationId: string
  regions: { zzhcCode: string; regionCode: string; regionName: string }[]
}

/** Returns the first village of the account's first task, as the pages of the crop check pass it to each other. */
async function fetchVillage(fetchFirstRow: FetchFirstRow) {
  // The checkFactor is renamed to typeList, the name under which the pages receive it. The rest
  // stays in task, from which the lines below pick what is needed.
  const {
    taskId,
    checkFactor: typeList,
    ...task
  } = await fetchFirstRow<Task>('/zzhc/api/taskAllocation')
  // The task must have at least one region: with an empty array this destructuring would throw,
  // and the exclamation mark only quiets the type checker.
  const { zzhcCode, regionCode, regionName } = task.regions[0]!
  const { role, allocationId } = task
  // Keeps the last part of a path of names: 'A/B/C' gives 'C', and a name without a slash stays
  // whole.
  const name = regionName.split('/').at(-1)
  // The conversion makes sure that slice works in the queries below even if the response holds the
  // code as a number.
  const codes = { zzhcCode: String(zzhcCode), regionCode }
  return { taskId, typeList, role, allocationId, limitDist: 500, ...codes, name }
}

const townQuery = async (fetchFirstRow: FetchFirstRow) => {
  const { zzhcCode, ...rest } = await fetchVillage(fetchFirstRow)
  // Turns the village's code into that of its town by keeping nine digits and filling up with
  // zeros to 14: '43010400501200' becomes '43010400500000'. The name must come after the spread,
  // or the village's name would remain.
  return { ...rest, code: zzhcCode.slice(0, 9).padEnd(14, '0'), level: 4, name: '楸渡乡' }
}

const toolsQuery = async (fetchFirstRow: FetchFirstRow) => {
  const { taskId, regionCode, zzhcCode, ...rest } = await fetchVillage(fetchFirstRow)
  // The task's id is passed under two names, and code holds the regionCode here, not the zzhcCode
  // as on other pages. The zzhcCode is cut to 12 digits: '43010400501200' becomes '430104005012'.
  return { ...rest, id: taskId, taskId, code: regionCode, zzhcCode: zzhcCode.slice(0, 12) }
}

/** Opens the map first, because the forms get their plots from the map page below them. */
async function openMap(page: Page) {
  // Changes only the hash, so the document isn't reloaded and what the app holds in memory
  // survives.
  await page.evaluate(() => location.assign('#/pages/cropsCheck/home/index'))
  await page.getByText('2026年早稻种植核查').click()
  await page.getByRole('radio').first().click()
  await page.getByRole('button', { name: '确定' }).click()
  const map = page.frameLocator('iframe')
  // Matches labels such as '3组12号', with a single digit before 组. Several plots can match, and
  // last() picks one, since Playwright refuses to act on a locator that matches more than one
  // element.
  return { map, plot: map.getByText(/^\d组\d+号$/).last() }
}

/**
 * The button for the selected plots is pressed after the tap on the marker, which makes the
 * selection. The final wait holds until the form shows its content.
 */
async function openCheck(page: Page) {
  const { plot } = await openMap(page)
  await tapMarker(plot)
  await page.getByRole('button', { name: /核查已选/ }).click()
  await page.getByText('承包人').waitFor()
}

async function openNewPlot(page: Page) {
  const { map, plot } = await openMap(page)
  // The returned box isn't used; the call only delays the next click until a position for the plot
  // has been found.
  await getStableBox(plot)
  await page.getByRole('button', { name: '新增地块' }).click()
  await map.getByText('依次点选').waitFor()
  // Needs a page with a fixed viewport, as viewportSize() returns null without one.
  const tapY = page.viewportSize()!.height - 300
  // Draws a triangle, because three points in a line would enclose no area. With a height of 800
  // the taps land at (100, 500), (180, 500) and (140, 580). They go to the page's touchscreen and
  // so use page coordinates, although the map lies in an iframe.
  for (const x of [100, 180, 140]) await page.touchscreen.tap(x, x === 140 ? tapY + 80 : tapY)
  await map.getByRole('button', { name: '完成' }).click()
  await page.getByPlaceholder('请输入名称').waitFor()
}

export default {
  'pages/cropsCheck/home/index': { loginAs: 'checker' },
  'pages/cropsCheck/home/checkMapPage': {
    loginAs: 'checker',
    query: async (fetchFirstRow) => {
      const { taskId: id, zzhcCode: code, ...rest } = await fetchVillage(fetchFirstRow)
      return { ...rest, id, code, title: '2026年早稻种植核查' }
    },
    // A fixed pause of four seconds: no element is waited for, so it ends whatever state the map
    // is in.
    prepare: (page) => page.waitForTimeout(4000),
    worksWithoutServer: true,
  },
  'pages/cropsCheck/home/editPopup': {
    loginAs: 'checker',
    prepare: openCheck,
    worksWithoutServer: true,
  },
  'pages/cropsCheck/home/localPhoto': {
    loginAs: 'checker',
    query: { id: '1', longitude: 112.93, latitude: 28.16 },
    worksWithoutServer: true,
  },
  'pages/cropsCheck/manage/zzdhList': { loginAs: 'checker', query: townQuery },
  'pages/cropsCheck/manage/detailList': { loginAs: 'administrator', query: townQuery },
  'pages/cropsCheck/manage/auditList': { loginAs: 'administrator', query: townQuery },
  'pages/cropsCheck/manage/plotList': {
    loginAs: 'checker',
    query: async (fetchFirstRow) => {
      const { zzhcCode: code, ...rest } = await fetchVillage(fetchFirstRow)
      return { ...rest, code, level: 5 }
    },
  },
  'pages/cropsCheck/manage/plotDetail': {
    loginAs: 'checker',
    query: async (fetchFirstRow) => {
      const { zzhcCode, ...rest } = await fetchVillage(fetchFirstRow)
      // Needs a second request that depends on the first: the village's code selects the plots,
      // and the first plot supplies dkbm. The code itself is left out of the page's query.
      const plotsPath = `/zzhc/api/dk/getPlot?regionCode=${zzhcCode}&level=5&status=1`
      const { dkbm } = await fetchFirstRow<{ dkbm: string }>(plotsPath)
      return { ...rest, dkbm }
    },
  },
  'pages/cropsCheck/manage/addPlot': {
    loginAs: 'checker',
    prepare: openNewPlot,
    worksWithoutServer: true,
  },
  'pages/cropsCheck/tools/divisonsPage': {
    loginAs: 'checker',
    query: toolsQuery,
    worksWithoutServer: true,
  },
  'pages/cropsCheck/tools/tool': { loginAs: 'checker', query: toolsQuery },
  'pages/cropsCheck/tools/workloadStatistics': { loginAs: 'checker' },
  'pages/cropsCheck/tools/modifyRecord': { loginAs: 'checker', query: toolsQuery },
  'pages/cropsCheck/tools/conflictPlot': { loginAs: 'checker', query: toolsQuery },
  'pages/cropsCheck/tools/plotModifyDetail': {
    loginAs: 'checker',
    query: async (fetchFirstRow) => {
      const { zzhcCode } = await fetchVillage(fetchFirstRow)
      const { id } = await fetchFirstRow(`/zzhc/api/zzhcUpdateRecords/list?zzhcCode=${zzhcCode}`)
      return { id }
    },
  },
  'pages/cropsCheck/home/acutionCoins': { loginAs: 'checker' },
  'pages/cropsCheck/home/myTasks': { loginAs: 'checker' },
  'pages/cropsCheck/home/taskDetail': { loginAs: 'checker' },
  'pages/cropsCheck/my/complaint': { loginAs: 'checker', worksWithoutServer: true },
  'pages/cropsCheck/my/mySubmit': { loginAs: 'checker' },
  'pages/cropsCheck/announcement/detail': {
    loginAs: 'checker',
    query: async (fetchFirstRow) => {
      const { id } = await fetchFirstRow('/zzhc/api/app/zzhcNotice/list')
      return { id }
    },
  },
} satisfies PageRows
