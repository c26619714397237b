import type { PageRows } from '../pageTable'

export default {
  'pages/backHome/index': { servesWithoutServer: true },
  'pages/backHome/baseInfo': { query: { formProp: 'amount', type: 0 }, servesWithoutServer: true },
  'pages/backHome/projectNameInfo': {},
  'pages/backHome/areaCodeInfo': { servesWithoutServer: true },
  'pages/backHome/addressInfo': { servesWithoutServer: true },
  'pages/backHome/personPhoto': { servesWithoutServer: true },
  'pages/backHome/idCardInfo': { servesWithoutServer: true },
  'pages/backHome/buslicenseInfo': { servesWithoutServer: true },
  'pages/backHome/addResource': { servesWithoutServer: true },
  'pages/backHome/chooseResource': {},
} satisfies PageRows
