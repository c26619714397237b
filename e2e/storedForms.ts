import type { RouteName } from '../src/app/featurePackage'
import type { PageRow } from './pageTable'

/** A page that edits a stored record. It's opened as its row in `e2e/pages` says. */
export interface StoredForm {
  /** Part of the URL that returns the record, unless it's the list from which the page's row takes it. */
  record?: string
  /** The page is opened by the `step` of its row, from the page that passes the record. */
  byStep?: true
  /** The page that passes the record, and the text to tap there. */
  from?: { page: RouteName; tap: string }
  /** Overrides for the page's own row. */
  page?: PageRow
  /** Values for members that the sample records leave empty. */
  filled?: Record<string, string>
  /** Members that must be valid before the form can be saved, with the rule that checks them. */
  valid?: Record<string, string>
  /** Members that the form changes before it sends them, with the reason. */
  changes?: Record<string, string>
}

const my = 'pages/businessEntity/my'
const menu = 'pages/businessEntity/farmManage/farmManageMenu'
const village = 'pages/villageInfo'

const separatorReason = 'Addresses go back without the ";" that some end with.'
const positionReasons = { jd: 'Where the checker stands.', wd: 'Where the checker stands.' }
const amountRules = { valid: { gmsl: '购买数量必须填写', gmzj: '购买总价必须填写' } }

export const storedForms = {
  [`${my}/fixedAssetForm`]: amountRules,
  [`${my}/productionMaterialsForm`]: amountRules,
  [`${my}/machineryInfoForm`]: {},
  [`${my}/loanInfoForm`]: {},
  [`${my}/grantInfoForm`]: {},
  [`${my}/insuranceInfoForm`]: {},
  [`${my}/memberInfoForm`]: { valid: { cgbl: '请输入0-100数字' } },
  [`${my}/materialNeedsForm`]: { changes: { materialType: 'It names `supplyOrDemand`.' } },
  [`${my}/laborNeedForm`]: { record: 'tJyztLwxq/', valid: { jg: '价格必须正确填写!' } },
  [`${my}/procurementNeedForm`]: {},
  [`${my}/landInfoForm`]: {},
  [`${my}/servicesForm`]: {},
  [`${my}/externalServicesForm`]: { changes: { fileType: 'It tells what the files are.' } },
  [`${my}/homeForm`]: { record: 'omepage' },
  [`${my}/productInfoForm`]: { record: 'tJyztCp/' },
  [`${my}/salesForm`]: { record: 'tJyztCpSales/' },
  [`${menu}/salesForm`]: { record: 'tJyztCpSales/' },
  [`${menu}/farmProductInfoForm`]: { record: 'tJyztCp/' },
  [`${menu}/startPlantForm`]: {},
  [`${menu}/farmingDetail`]: { record: 'tJyztFarming/' },
  [`${menu}/seeCheckForm`]: { record: 'tJyztSee/' },
  [`${menu}/inputRegisterForm`]: {
    page: {
      query: async (first) => ({
        formData: await first(
          '/portal/api/app/tJyztMyProduct/list?jyztId=1760000000000000003&pageNum=2&pageSize=1',
        ),
      }),
    },
  },
  [`${menu}/tSPlantInfoForm`]: { record: 'tJyztTraceSource/' },
  [`${menu}/testingReportForm`]: {},
  [`${village}/villageIntroduction/form`]: { record: 'villageInvestment/' },
  [`${village}/villageSupplyDemand/form`]: { record: 'villageSupplies/' },
  [`${village}/villageOnePic/travelOnePic/form`]: { byStep: true, record: 'villageCulture/list' },
  [`${village}/villageOnePic/propertyOnePic/form`]: {
    byStep: true,
    record: 'portals/tVillageResource/list',
    changes: { fbzt: 'A reviewer passes it anew.' },
  },
  [`${village}/villageOnePic/planOnePic/form`]: {
    byStep: true,
    record: 'villagePlan/getAllByVillageId',
  },
  [`${village}/villageOnePic/homestayOnePic/form`]: {
    byStep: true,
    record: 'villageHomestay/noLogin/list',
  },
  [`${village}/detailPage/editPeopleMessage`]: { record: 'villageResident/' },
  [`${village}/detailPage/editVillage`]: { record: 'getVillageInfoById/' },
  'pages/biddingResource/home/AddInput': { record: 'tVillageResourse/' },
  'pages/biddingSystem/home/person/contact': {
    record: 'ASystemUser/',
    valid: { shzt: 'Who is not certified has no contact to change.' },
    from: { page: 'pages/biddingSystem/home/person/accountInfo', tap: '联系信息' },
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    record: 'ftFamily/',
    changes: { pictures: separatorReason },
  },
  'pages/familyPedigree/home/clanMemberForm': {
    record: 'ftChildren/',
    changes: { deathPicture: separatorReason, relatePicture: separatorReason },
    from: { page: 'pages/familyPedigree/home/clanMemberView', tap: '编辑' },
  },
  'pages/PlantingClassroom/discussList/announce': { record: 'breedingForum/' },
  'pages/thirdCensus/landFormInfo': { record: 'sanpuCheck/' },
  'pages/cropsCheck/home/editPopup': {
    byStep: true,
    record: './plots',
    valid: {
      dkmc: 'The map shows it, and a tap on it chooses the plot.',
      degree: 'Each photo has one.',
      orientation: 'Each photo has one.',
    },
    changes: { images: separatorReason, ...positionReasons },
    filled: {
      type2: '油菜',
      comments: '沟边',
      zzdh: '周禾生',
      images: '["/images/photos/paddy-1.jpg;","/images/photos/paddy-2.jpg;"]',
      degree: '45,225',
      orientation: '东北,西南',
    },
  },
  'pages/cropsCheck/manage/plotDetail': {
    record: 'dk/getDk',
    filled: { zzdh: '周禾生' },
    changes: positionReasons,
  },
  'pages/subPack/randomClap/informationEntry/step3/index': {
    record: 'getClapDetail',
    valid: { clapType: 'Kinds decide what is asked for.', clapLowLevel: 'As above.' },
    changes: {
      experienceFeelings: 'What only other kinds tell is emptied.',
      feelingPictures: 'As above.',
    },
  },
} satisfies Partial<Record<RouteName, StoredForm>>
