import type { RouteName } from '../src/app/featurePackage'
import type { PageRow } from './pageTable'

/** Page with a form for a stored record. By default, the test opens it as its row in `e2e/pages` defines. */
export interface StoredForm {
  /** Part of the URL from which the page loads the record. Default: path of the list that the page's row requests. */
  recordUrlPart?: string
  /** Another page passes the record, and the row's `prepare` opens the form from there. */
  openedByPrepare?: true
  /** Page that passes the record to the form, and the text to tap on that page. */
  openedFrom?: { page: RouteName; tap: string }
  /** Replaces parts of the page's row in `e2e/pages`. */
  rowOverrides?: PageRow
  /** Values to add to the loaded record, because the sample records leave these members empty. */
  extraValues?: Record<string, string>
  /** Members that must stay valid, with the reason or the form's error message. */
  valid?: Record<string, string>
  /** Members that the form changes even if the user doesn't edit them, with the reason. */
  expectedChanges?: Record<string, string>
}

const myPath = 'pages/businessEntity/my'
const menuPath = 'pages/businessEntity/farmManage/farmManageMenu'
const villagePath = 'pages/villageInfo'

const separatorReason = 'The form removes the ";" at the end of URLs.'
const positionReasons = {
  jd: "The form sends the checker's position.",
  wd: "The form sends the checker's position.",
}
const amountRules = { valid: { gmsl: '购买数量必须填写', gmzj: '购买总价必须填写' } }

export const storedForms = {
  [`${myPath}/fixedAssetForm`]: amountRules,
  [`${myPath}/productionMaterialsForm`]: amountRules,
  [`${myPath}/machineryInfoForm`]: {},
  [`${myPath}/loanInfoForm`]: {},
  [`${myPath}/grantInfoForm`]: {},
  [`${myPath}/insuranceInfoForm`]: {},
  [`${myPath}/memberInfoForm`]: { valid: { cgbl: '请输入0-100数字' } },
  [`${myPath}/materialNeedsForm`]: {
    expectedChanges: { materialType: 'The form sets the label of `supplyOrDemand`.' },
  },
  [`${myPath}/laborNeedForm`]: { recordUrlPart: 'tJyztLwxq/', valid: { jg: '价格必须正确填写!' } },
  [`${myPath}/procurementNeedForm`]: {},
  [`${myPath}/landInfoForm`]: {},
  [`${myPath}/servicesForm`]: {},
  [`${myPath}/externalServicesForm`]: {
    expectedChanges: { fileType: 'The form sets the type of the files.' },
  },
  [`${myPath}/homeForm`]: { recordUrlPart: 'omepage' },
  [`${myPath}/productInfoForm`]: { recordUrlPart: 'tJyztCp/' },
  [`${myPath}/salesForm`]: { recordUrlPart: 'tJyztCpSales/' },
  [`${menuPath}/salesForm`]: { recordUrlPart: 'tJyztCpSales/' },
  [`${menuPath}/farmProductInfoForm`]: { recordUrlPart: 'tJyztCp/' },
  [`${menuPath}/startPlantForm`]: {},
  [`${menuPath}/farmingDetail`]: { recordUrlPart: 'tJyztFarming/' },
  [`${menuPath}/seeCheckForm`]: { recordUrlPart: 'tJyztSee/' },
  [`${menuPath}/inputRegisterForm`]: {
    rowOverrides: {
      query: async (fetchFirstRow) => ({
        formData: await fetchFirstRow(
          '/portal/api/app/tJyztMyProduct/list?jyztId=1760000000000000003&pageNum=2&pageSize=1',
        ),
      }),
    },
  },
  [`${menuPath}/tSPlantInfoForm`]: { recordUrlPart: 'tJyztTraceSource/' },
  [`${menuPath}/testingReportForm`]: {},
  [`${villagePath}/villageIntroduction/form`]: { recordUrlPart: 'villageInvestment/' },
  [`${villagePath}/villageSupplyDemand/form`]: { recordUrlPart: 'villageSupplies/' },
  [`${villagePath}/villageOnePic/travelOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villageCulture/list',
  },
  [`${villagePath}/villageOnePic/propertyOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'portals/tVillageResource/list',
    expectedChanges: { fbzt: 'The record has to be reviewed again.' },
  },
  [`${villagePath}/villageOnePic/planOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villagePlan/getAllByVillageId',
  },
  [`${villagePath}/villageOnePic/homestayOnePic/form`]: {
    openedByPrepare: true,
    recordUrlPart: 'villageHomestay/noLogin/list',
  },
  [`${villagePath}/detailPage/editPeopleMessage`]: { recordUrlPart: 'villageResident/' },
  [`${villagePath}/detailPage/editVillage`]: { recordUrlPart: 'getVillageInfoById/' },
  'pages/biddingResource/home/AddInput': { recordUrlPart: 'tVillageResourse/' },
  'pages/biddingSystem/home/person/contact': {
    recordUrlPart: 'ASystemUser/',
    valid: { shzt: 'Only certified users can edit their contact.' },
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
    recordUrlPart: '/dk/getDk',
    valid: {
      dkmc: 'The test finds the plot on the map by its name.',
      degree: 'Each photo needs a heading.',
      orientation: 'Each photo needs a compass direction.',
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
    valid: {
      clapType: 'The kind determines the fields of the form.',
      clapLowLevel: 'The kind determines the fields of the form.',
    },
    expectedChanges: {
      experienceFeelings: 'The form clears fields that only other kinds have.',
      feelingPictures: 'The form clears fields that only other kinds have.',
    },
  },
} satisfies Partial<Record<RouteName, StoredForm>>
