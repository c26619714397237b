/*
 * Derives the details and the outline of a trade project from its id. Random values are seeded
 * with a field's name and the id rather than stored, so a project keeps the same details from one
 * request to the next. `getProjectDetails` merges common fields, offer fields and those of the
 * property kind. It reaches `createOutline` through `toOutlineText`, and both are constants
 * defined further down, so it can be called only after the module has loaded.
 */
import { getDictionary } from './dictionaries'
import { getRegionPath, regionByCode } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import type { SampleProject } from './trades'

/** Returns further details of a project, mainly for its detail page. They depend on the kind of property. */
export function getProjectDetails(project: SampleProject) {
  const { id, regionCode, jtcqlx, jd, wd } = project
  const village = regionByCode(regionCode)!
  // Decides which projects show special cases, and relies on the id ending in three digits. An id
  // ending in 016 has no position, because 16 % 11 is 5, and has a video, because 16 % 12 is 4.
  const idNumber = Number(id.slice(-3))
  // The dictionary's name is part of the seed, so two fields that use the same dictionary, such as
  // `khnl` and `tdfl`, agree within a project, even when empty.
  const randomCode = (name: string) => {
    // Some fields were left empty.
    if (seededRandom('gap', name, id) < 0.06) return ''
    return pick(getDictionary(name), 'code', name, id).dictCode
  }
  const randomNumber = (low: number, high: number, name: string) =>
    Math.round(randomBetween(low, high, name, id))
  // Rounding turns the random fraction into a flag: 0.49 gives '0' and 0.5 gives '1'.
  const randomFlag = (name: string) => String(Math.round(seededRandom(name, id)))

  // Built first, because later groups reuse the publisher and the contact. The outline comes from
  // the project itself, so it can be present when the position is blank, as for an id ending in
  // 005.
  const commonFields = {
    publisher: `${getRegionPath(regionCode)[3]!.name}${village.name}股份经济合作社`,
    socialUniformCode: `N2430${String(randomNumber(1e8, 9e8, 'credit'))}MF${randomNumber(10, 99, 'check')}`,
    xmlxr: pick(['乔治平', '田秀兰', '谷长河'], id),
    lxdh: `1380000${String(randomNumber(0, 9999, 'phone')).padStart(4, '0')}`,
    lcfid: `16${id.slice(2)}`,
    xxdz: `${project.xzqhText}${randomNumber(1, 12, 'group')}组`,
    // Some records have an address, but no position.
    ...(idNumber % 11 === 5 ? { jd: '', wd: '' } : { jd, wd }),
    jzd: idNumber % 4 === 1 ? toOutlineText(project) : '',
    bXmsp: idNumber % 12 === 4 ? '/images/project-plenta/homeVideo.m4v?name=plot.mp4' : '',
  }
  const offerFields = {
    sqzrnx: randomNumber(3, 20, 'years'),
    sfcf: '1',
    yxxzq: String(1 + (idNumber % 2)),
    xzms: '权属清晰，四至界线明确，现由村集体统一管护，随时可以交付。',
    bXxjs:
      '位于村主干道旁，大型农机可直达。周边已有两家合作社规模经营，用工方便。欢迎实地查看，村委会可安排专人带看。',
    szd: '村道',
    szn: '灌溉渠',
    szx: pick(['林地', '农户菜地'], 'west', id),
    szb: '山脚水沟',
    syqr: commonFields.publisher,
    qtqlr: '无',
    mqyt: pick(['闲置', '种植水稻', '仓储'], 'use', id),
    ghyt: randomCode('规划用途'),
  }
  // Used for kinds 1 and 3. The traffic fields come from one dictionary and are seeded by field
  // name, so they can differ from each other and are not left empty.
  const siteFields = {
    ...Object.fromEntries(
      'jcjl gsjl gtjl tljl gdjl provinceJl xjgljl xzgljl villageJl'
        .split(' ')
        .map((field) => [field, pick(getDictionary('交通信息'), field, id).dictCode]),
    ),
    gjqk: randomFlag('bus'),
    lmlx: randomCode('路面类型'),
    gchd: randomCode('耕层厚度'),
    trzd: randomCode('土壤质地'),
    trjg: randomCode('土壤结构'),
    ggsy: randomCode('灌溉水源'),
    khnl: randomCode('防洪排涝能力'),
    tdpxcd: randomCode('土地平整程度'),
    tdfl: randomCode('防洪排涝能力'),
    sjd: randomCode('pH'),
    hdl: randomCode('全氮'),
    tryxl: randomCode('有效磷'),
    trsxj: randomCode('速效钾'),
    yjz: randomCode('有机质'),
    trrz: randomCode('土壤容重'),
    trWrzt: randomCode('土壤污染状态'),
    trYzhcd: randomCode('土壤盐渍化程度'),
    zwfgd: randomCode('植被覆盖度'),
    gs: randomCode('供水'),
    gd: '1',
    wl: '1',
    jxhcd: randomCode('机械化程度'),
    weatherType: randomCode('气候类型'),
    sunlightDuration: randomNumber(1500, 1900, 'sun'),
    sunlightRate: randomNumber(36, 44, 'sunlight'),
    wdAverage: 17.2,
    wsqAverage: randomNumber(260, 290, 'frost'),
    jylAverage: randomNumber(1300, 1600, 'rain'),
    ...Object.fromEntries(
      'sfjbnt sfgbznt sflq sfyggg sfjf ssyh nySubsidy mySubsidy dkSubsidy zdsgjzc'
        .split(' ')
        .map((field) => [field, field === 'sfjf' ? '0' : randomFlag(field)]),
    ),
    gdzlpj: randomCode('耕地质量评价'),
    cyghsj: '优质稻产业带核心区',
  }
  // The objects for all kinds are built on each call, and `jtcqlx` then selects one. A kind that
  // is not listed gives undefined, and spreading that adds nothing.
  const kindFields = {
    1: siteFields,
    2: {
      bdlx: randomCode('林权标的类型'),
      qzlx: pick(getDictionary('林权项目权证类型'), id).id,
      bdcssl: randomNumber(1, 9, 'plots'),
      lqZysz: pick(['油茶', '楠竹', '杉木'], 'tree', id),
      lqZlnf: randomNumber(1998, 2018, 'planted'),
      lqLz: randomCode('林种'),
      lqZsLmmd: `${randomNumber(60, 160, 'density')}株/亩`,
      lqGylSpl: idNumber % 3 ? 2 : 1,
      lqRglTrl: idNumber % 2 ? 1 : 2,
    },
    3: {
      ...siteFields,
      bdlx: randomCode('宅基地标的类型'),
      qzlx: pick(getDictionary('宅基地权证类型'), id).id,
      fwlx: randomCode('房屋类型'),
      fwjg: randomCode('房屋结构'),
      jzmj: randomNumber(90, 240, 'floor'),
    },
    4: {
      bdlx: randomCode('农村集体经营性资产标的类型'),
      zcyz: randomNumber(80_000, 900_000, 'value'),
      zcmc: 'twolxText' in project ? project.twolxText : '',
      zcbh: `ZC${id.slice(-6)}`,
    },
    8: {
      procurementEntityName: `${village.name}村民委员会`,
      legalRepresentative: commonFields.xmlxr,
      organizationForm: randomCode('招标组织形式'),
      administrativeSupervisionDepartment: '岚浦市丰禾工程咨询有限公司',
      supervisionResponsiblePhone: '程先生 13800000077',
    },
  }[jtcqlx as 1 | 2 | 3 | 4 | 8]
  return { ...commonFields, ...offerFields, ...kindFields }
}

/** Returns the outline of a plot about two hundred metres wide, around a position. */
export const createOutline = ({ jd, wd, id }: Pick<SampleProject, 'jd' | 'wd' | 'id'>) =>
  [0, 60, 130, 190, 250, 310].map((angle) => {
    // In degrees, about 67 to 133 metres from north to south. The angle is part of the seed, so
    // each corner has its own distance. The angles ascend, so the edges don't cross.
    const radius = randomBetween(0.0006, 0.0012, 'corner', id, angle)
    const radians = (angle * Math.PI) / 180
    // Angle 0 points east and 90 north. Six decimals keep the position to about 0.1 metres.
    return [jd + radius * Math.cos(radians), wd + radius * Math.sin(radians)].map((degrees) =>
      Number(degrees.toFixed(6)),
    ) as [number, number]
  })

/** Returns a project's outline as text, latitude first. */
const toOutlineText = (project: SampleProject) =>
  createOutline(project)
    .map(([lon, lat]) => `${lat}:${lon}`)
    .join(';')
