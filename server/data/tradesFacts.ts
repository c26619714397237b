import { between, chance, pick } from './chance'
import { dictionary } from './dictionaries'
import { regionByCode, regionPath } from './regionsSamples'
import type { SampleProject } from './trades'

/** Returns the details of a project that its list row lacks. They depend on the kind of property. */
export function factsOf(project: SampleProject) {
  const { id, regionCode, jtcqlx, jd, wd } = project
  const village = regionByCode(regionCode)!
  const turn = Number(id.slice(-3))
  const code = (name: string) => {
    // Some fields were left empty.
    if (chance('gap', name, id) < 0.06) return ''
    return pick(dictionary(name), 'code', name, id).dictCode
  }
  const number = (low: number, high: number, name: string) =>
    Math.round(between(low, high, name, id))
  const yes = (name: string) => String(Math.round(chance(name, id)))

  const party = {
    publisher: `${regionPath(regionCode)[3]!.name}${village.name}股份经济合作社`,
    socialUniformCode: `N2430${String(number(1e8, 9e8, 'credit'))}MF${number(10, 99, 'check')}`,
    xmlxr: pick(['乔治平', '田秀兰', '谷长河'], id),
    lxdh: `1380000${String(number(0, 9999, 'phone')).padStart(4, '0')}`,
    lcfid: `16${id.slice(2)}`,
    xxdz: `${project.xzqhText}${number(1, 12, 'group')}组`,
    // Older records have an address, but no position.
    ...(turn % 11 === 5 ? { jd: '', wd: '' } : { jd, wd }),
    jzd: turn % 4 === 1 ? boundaryOf(project) : '',
    bXmsp: turn % 12 === 4 ? '/images/project-plenta/homeVideo.m4v?name=plot.mp4' : '',
  }
  const offered = {
    sqzrnx: number(3, 20, 'years'),
    sfcf: '1',
    yxxzq: String(1 + (turn % 2)),
    xzms: '权属清晰，四至界线明确，现由村集体统一管护，随时可以交付。',
    bXxjs:
      '位于村主干道旁，大型农机可直达。周边已有两家合作社规模经营，用工方便。欢迎实地查看，村委会可安排专人带看。',
    szd: '村道',
    szn: '灌溉渠',
    szx: pick(['林地', '农户菜地'], 'west', id),
    szb: '山脚水沟',
    syqr: party.publisher,
    qtqlr: '无',
    mqyt: pick(['闲置', '种植水稻', '仓储'], 'use', id),
    ghyt: code('规划用途'),
  }
  const site = {
    ...Object.fromEntries(
      'jcjl gsjl gtjl tljl gdjl provinceJl xjgljl xzgljl villageJl'
        .split(' ')
        .map((field) => [field, pick(dictionary('交通信息'), field, id).dictCode]),
    ),
    gjqk: yes('bus'),
    lmlx: code('路面类型'),
    gchd: code('耕层厚度'),
    trzd: code('土壤质地'),
    trjg: code('土壤结构'),
    ggsy: code('灌溉水源'),
    khnl: code('防洪排涝能力'),
    tdpxcd: code('土地平整程度'),
    tdfl: code('防洪排涝能力'),
    sjd: code('pH'),
    hdl: code('全氮'),
    tryxl: code('有效磷'),
    trsxj: code('速效钾'),
    yjz: code('有机质'),
    trrz: code('土壤容重'),
    trWrzt: code('土壤污染状态'),
    trYzhcd: code('土壤盐渍化程度'),
    zwfgd: code('植被覆盖度'),
    gs: code('供水'),
    gd: '1',
    wl: '1',
    jxhcd: code('机械化程度'),
    weatherType: code('气候类型'),
    sunlightDuration: number(1500, 1900, 'sun'),
    sunlightRate: number(36, 44, 'sunlight'),
    wdAverage: 17.2,
    wsqAverage: number(260, 290, 'frost'),
    jylAverage: number(1300, 1600, 'rain'),
    ...Object.fromEntries(
      'sfjbnt sfgbznt sflq sfyggg sfjf ssyh nySubsidy mySubsidy dkSubsidy zdsgjzc'
        .split(' ')
        .map((field) => [field, field === 'sfjf' ? '0' : yes(field)]),
    ),
    gdzlpj: code('耕地质量评价'),
    cyghsj: '优质稻产业带核心区',
  }
  const ofKind = {
    1: site,
    2: {
      bdlx: code('林权标的类型'),
      qzlx: pick(dictionary('林权项目权证类型'), id).id,
      bdcssl: number(1, 9, 'plots'),
      lqZysz: pick(['油茶', '楠竹', '杉木'], 'tree', id),
      lqZlnf: number(1998, 2018, 'planted'),
      lqLz: code('林种'),
      lqZsLmmd: `${number(60, 160, 'density')}株/亩`,
      lqGylSpl: turn % 3 ? 2 : 1,
      lqRglTrl: turn % 2 ? 1 : 2,
    },
    3: {
      ...site,
      bdlx: code('宅基地标的类型'),
      qzlx: pick(dictionary('宅基地权证类型'), id).id,
      fwlx: code('房屋类型'),
      fwjg: code('房屋结构'),
      jzmj: number(90, 240, 'floor'),
    },
    4: {
      bdlx: code('农村集体经营性资产标的类型'),
      zcyz: number(80_000, 900_000, 'value'),
      zcmc: 'twolxText' in project ? project.twolxText : '',
      zcbh: `ZC${id.slice(-6)}`,
    },
    8: {
      procurementEntityName: `${village.name}村民委员会`,
      legalRepresentative: party.xmlxr,
      organizationForm: code('招标组织形式'),
      administrativeSupervisionDepartment: '岚浦市丰禾工程咨询有限公司',
      supervisionResponsiblePhone: '程先生 13800000077',
    },
  }[jtcqlx as 1 | 2 | 3 | 4 | 8]
  return { ...party, ...offered, ...ofKind }
}

/** Returns the outline of a plot about two hundred metres wide, around the project's position. */
export const ringOf = ({ jd, wd, id }: Pick<SampleProject, 'jd' | 'wd' | 'id'>) =>
  [0, 60, 130, 190, 250, 310].map((angle) => {
    const reach = between(0.0006, 0.0012, 'corner', id, angle)
    const turned = (angle * Math.PI) / 180
    return [jd + reach * Math.cos(turned), wd + reach * Math.sin(turned)].map((degrees) =>
      Number(degrees.toFixed(6)),
    ) as [number, number]
  })

/** Returns a boundary as the text in older records, latitude first. */
const boundaryOf = (project: SampleProject) =>
  ringOf(project)
    .map(([lon, lat]) => `${lat}:${lon}`)
    .join(';')
