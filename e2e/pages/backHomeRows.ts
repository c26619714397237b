import type { PageRows } from '../pageTable'

export default {
  'pages/backHome/index': { worksWithoutServer: true },
  'pages/backHome/baseInfo': { query: { formProp: 'amount', type: 0 }, worksWithoutServer: true },
  'pages/backHome/projectNameInfo': {},
  'pages/backHome/areaCodeInfo': { worksWithoutServer: true },
  'pages/backHome/addressInfo': { worksWithoutServer: true },
  'pages/backHome/personPhoto': { worksWithoutServer: true },
  'pages/backHome/idCardInfo': { worksWithoutServer: true },
  'pages/backHome/buslicenseInfo': { worksWithoutServer: true },
  'pages/backHome/addResource': { worksWithoutServer: true },
  'pages/backHome/chooseResource': {},
} satisfies PageRows
