/** Third-party SDK in the phone apps, which the privacy policy must declare. */
interface Sdk {
  name: string
  /** Names of the Android packages. */
  packages: string
  /** Personal information that the SDK collects. */
  information: string[]
  purpose: string
  /** URL of the provider's privacy policy. */
  policyUrl: string
}

const storedFiles = '存储的个人文件'
const phoneState = '获取手机状态和身份'
const networkState = '网络信息'

/**
 * Must match the SDKs that the operator builds into the phone apps. Before each release, compare the names and URLs
 * with the providers' own declarations.
 */
export const sdks: [getui: Sdk, chinaTelecom: Sdk, ...Sdk[]] = [
  {
    name: '个推一键登录',
    packages: 'com.g.gysdk、com.g.elogin',
    information: [storedFiles, phoneState, networkState],
    purpose: '登录：获取本机号码，用于一键登录',
    policyUrl: 'https://docs.getui.com/privacy/',
  },
  {
    name: '中国电信一键登录',
    packages: 'cn.com.chinatelecom',
    information: [phoneState, networkState],
    purpose: '登录：获取本机号码，用于一键登录',
    policyUrl: 'https://e.189.cn/sdk/agreement/detail.do',
  },
  {
    name: '高德地图',
    packages: 'com.amap.api',
    information: ['MAC地址', '唯一设备识别码', '位置信息', 'Android ID', 'Wi-Fi的SSID'],
    purpose: '为用户提供位置服务',
    policyUrl: 'https://lbs.amap.com/pages/privacy/',
  },
  {
    name: '微信开放平台',
    packages: 'com.tencent.mm.opensdk',
    information: [storedFiles, networkState],
    purpose: '将应用分享给他人',
    policyUrl: 'https://www.wechat.com/zh_CN/privacy_policy.html',
  },
  {
    name: '移动智能终端补充设备标识体系统一SDK（移动安全联盟）',
    packages: 'com.bun.miitmdid',
    information: [phoneState, networkState],
    purpose: '读取设备厂商提供的补充设备标识（OAID、AAID），用于基础的反作弊和日志分析',
    policyUrl: 'https://www.msa-alliance.cn/',
  },
]
