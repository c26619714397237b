import type { RouteName } from '../src/app/featurePackage'
import type { PageRow } from './pageTable'

/** Page that edits a stored record, opened as defined by its row in `e2e/pages`. */
export interface StoredForm {
  /** Part of the URL that returns the record. Default: path of the list that the page's row requests. */
  recordUrlPart?: string
  /** The row's `prepare` opens the page from the page that passes the record. */
  openedByPrepare?: true
  /** The page that passes the record, and the text to tap there. */
  openedFrom?: { page: RouteName; tap: string }
  /** Overrides for the page's own row. */
  rowOverrides?: PageRow
  /** Values for members that the sample records leave empty. */
  extraValues?: Record<string, string>
  /** Members that must be valid before the form can be saved, with the rule that checks them. */
  valid?: Record<string, string>
  /** Members that the form changes before it sends them, with the reason. */
  expectedChanges?: Record<string, string>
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
  [`${my}/materialNeedsForm`]: { expectedChanges: { materialType: 'It names `supplyOrDemand`.' } },
  [`${my}/laborNeedForm`]: { recordUrlPart: 'tJyztLwxq/', valid: { jg: '价格必须正确填写!' } },
  [`${my}/procurementNeedForm`]: {},
  [`${my}/landInfoForm`]: {},
  [`${my}/servicesForm`]: {},
  [`${my}/externalServicesForm`]: { expectedChanges: { fileType: 'It tells what the files are.' } },
  [`${my}/homeForm`]: { recordUrlPart: 'omepage' },
  [`${my}/productInfoForm`]: { recordUrlPart: 'tJyztCp/' },
  [`${my}/salesForm`]: { recordUrlPart: 'tJyztCpSales/' },
  [`${menu}/salesForm`]: { recordUrlPart: 'tJyztCpSales/' },
  [`${menu}/farmProductInfoForm`]: { recordUrlPart: 'tJyztCp/' },
  [`${menu}/startPlantForm`]: {},
  [`${menu}/farmingDetail`]: { recordUrlPart: 'tJyztFarming/' },
  [`${menu}/seeCheckForm`]: { recordUrlPart: 'tJyztSee/' },
  [`${menu}/inputRegisterForm`]: {
    rowOverrides: {
      query: async (first) => ({
        formData: await first(
          '/portal/api/app/tJyztMyProduct/list?jyztId=1760000000000000003&pageNum=2&pageSize=1',
        ),
      }),
    },
  },
  [`${menu}/tSPlantInfoForm`]: { recordUrlPart: 'tJyztTraceSource/' },
  [`${menu}/testingReportForm`]: {},
  [`${village}/villageIntroduction/form`]: { recordUrlPart: 'villageInvestment/' },
  [`${village}/villageSupplyDemand/form`]: { recordUrlPart: 'villageSupplies/' },
  [`${village}/villageOnePic/travelOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villageCulture/list',
  },
  [`${village}/villageOnePic/propertyOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'portals/tVillageResource/list',
    expectedChanges: { fbzt: 'A reviewer passes it anew.' },
  },
  [`${village}/villageOnePic/planOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villagePlan/getAllByVillageId',
  },
  [`${village}/villageOnePic/homestayOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villageHomestay/noLogin/list',
  },
  [`${village}/detailPage/editPeopleMessage`]: { recordUrlPart: 'villageResident/' },
  [`${village}/detailPage/editVillage`]: { recordUrlPart: 'getVillageInfoById/' },
  'pages/biddingResource/home/AddInput': { recordUrlPart: 'tVillageResourse/' },
  'pages/biddingSystem/home/person/contact': {
    recordUrlPart: 'ASystemUser/',
    valid: { shzt: 'Who is not certified has no contact to change.' },
    openedFrom: { page: 'pages/biddingSystem/home/person/accountInfo', tap: '联系信息' },
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    recordUrlPart: 'ftFamily/',
    expectedChanges: { pictures: separatorReason },
  },
  'pages/familyPedigree/home/clanMemberForm': {
    recordUrlPart: 'ftChildren/',
    expectedChanges: { deathPicture: separatorReason, relatePicture: separatorReason },
    openedFrom: { page: 'pages/familyPedigree/home/clanMemberView', tap: '编辑' },
  },
  'pages/PlantingClassroom/discussList/announce': { recordUrlPart: 'breedingForum/' },
  'pages/thirdCensus/landFormInfo': { recordUrlPart: 'sanpuCheck/' },
  'pages/cropsCheck/home/editPopup': {
    openedByPrepare: true,
    recordUrlPart: './plots',
    valid: {
      dkmc: 'The map shows it, and a tap on it chooses the plot.',
      degree: 'Each photo has one.',
      orientation: 'Each photo has one.',
    },
    expectedChanges: { images: separatorReason, ...positionReasons },
    extraValues: {
      type2: '油菜',
      comments: '沟边',
      zzdh: '周禾生',
      images: '["/images/photos/paddy-1.jpg;","/images/photos/paddy-2.jpg;"]',
      degree: '45,225',
      orientation: '东北,西南',
    },
  },
  'pages/cropsCheck/manage/plotDetail': {
    recordUrlPart: 'dk/getDk',
    extraValues: { zzdh: '周禾生' },
    expectedChanges: positionReasons,
  },
  'pages/subPack/randomClap/informationEntry/step3/index': {
    recordUrlPart: 'getClapDetail',
    valid: { clapType: 'Kinds decide what is asked for.', clapLowLevel: 'As above.' },
    expectedChanges: {
      experienceFeelings: 'What only other kinds tell is emptied.',
      feelingPictures: 'As above.',
    },
  },
} satisfies Partial<Record<RouteName, StoredForm>>
