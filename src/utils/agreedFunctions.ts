/*
 * Functions under the names that were agreed with others, who rely on them; the app itself uses the names of
 * their files.
 */
export {
  excerpt as stringFormatter,
  countdownParts as getWLSFMList,
  withThousands as handelsformatje,
} from './displayFormats'
export { labelInTree as findSiblingNames } from './labelInTree'
export { shortRegionCode as removeXzqhZero } from './regionCode'
