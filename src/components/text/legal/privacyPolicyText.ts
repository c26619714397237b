import type { Operator } from '@/settings'
import { sdks } from './declaredSdks'
import { type Block, chapter, clause, emphasise, paragraph, plainLines } from './legalBlocks'

/** Versions of the privacy policy: on its own page, in the login page's popup, shortened, and without the SDKs. */
export type PolicyForm = 'page' | 'popup' | 'short' | 'plain'

const [getui, chinaTelecom] = sdks
const sdkList = `为了向您提供一键登录服务，我们的产品集成了以下第三方SDK：中国电信SDK（包名：${chinaTelecom.packages}）、个推SDK（包名：${getui.packages}）。`

const sdkEntry = ({ name, packages, information, purpose, policyUrl }: (typeof sdks)[number]) =>
  plainLines(
    `SDK名称：${name}`,
    `包名信息：${packages}`,
    `涉及的个人信息：${information.join('、')}`,
    `使用目的：${purpose}`,
    '收集方式：SDK自行采集',
    `隐私政策链接：${policyUrl}`,
  )

function collectedInformation(form: PolicyForm) {
  const term = form === 'page' ? emphasise : (words: string) => words
  const logPurpose = form === 'page' ? '保障服务安全' : '向您提供个性化的体验并保障服务安全'

  const personal = `${term('个人信息')}：个人信息是指能够单独或者与其他信息结合识别您身份的信息，例如${term('姓名、身份证件信息、指纹或者面部特征信息、电话号码、电子邮箱')}。`
  const location = `${term('位置信息')}：您开启设备的定位功能并使用基于位置的服务时，我们会通过GPS或者Wi-Fi收集您的位置信息。您可以随时关闭定位功能，停止我们对位置信息的收集。`
  const apps = `${term('已安装的应用列表')}：我们会读取设备上已安装的应用列表，用于更新本应用和安装其他应用。`
  const log = `${term('日志信息')}：您使用我们的服务时，我们会通过Cookie和标识符等方式，自动收集您的设备信息、浏览记录和点击记录，用于${logPurpose}。`
  const device = `${term('Android ID或者OAID')}：我们会收集设备的Android ID或者OAID，用于基础的反作弊和日志分析。`
  const wifi = `${term('Wi-Fi的SSID和BSSID')}：我们会读取您所连接的Wi-Fi的SSID和BSSID，用于连接网络、判断网络环境和辅助定位。`

  const lines = {
    page: [personal, location, apps, log, device, wifi],
    popup: [personal, location, device, apps, log],
    short: [personal, location, apps, log],
    plain: [personal, location, log],
  }
  return plainLines(...lines[form])
}

const aboutSdks = (form: PolicyForm) => [
  chapter('八、其他'),
  paragraph(sdkList),
  paragraph(
    'SDK的提供方按照其自己的条款收集和使用您的信息。为了保护您的合法权益，建议您在使用相关功能之前，仔细阅读其隐私政策。各SDK的具体情况如下：',
  ),
  ...sdks.slice(0, form === 'short' ? 2 : undefined).map(sdkEntry),
]

const contact = ({ phone, email, registeredAddress, officeAddress, postcode }: Operator) => [
  chapter('九、如何联系我们'),
  paragraph(
    '如果您对本隐私政策有任何疑问、意见或者建议，或者需要投诉、举报，可以通过以下方式联系我们：',
  ),
  plainLines(
    `1. 客服热线：${phone}`,
    `2. 电子邮箱：${email}`,
    `3. 注册地址：${registeredAddress}`,
    `4. 常用办公地址：${officeAddress}，邮政编码：${postcode}`,
    '5. 在线客服和在线帮助',
  ),
]

export const privacyPolicy = (form: PolicyForm, operator: Operator): Block[] => [
  paragraph(
    `Fenvale是由${operator.company}（以下称“我们”）提供的产品。我们非常重视您的个人信息和隐私保护。本隐私政策向您说明，在您使用我们的服务时，我们如何收集、使用、存储和共享您的信息，以及您可以如何查询、更新、控制和保护这些信息。您使用我们的服务，即表示您同意我们按照本隐私政策处理您的信息。如有疑问，请拨打我们官方网站上公布的电话与我们联系。`,
  ),
  ...(form === 'plain' ? [] : [paragraph(sdkList)]),

  chapter('一、我们收集的信息'),
  paragraph(
    '为了向您提供服务，我们需要收集下列信息。如果您不提供这些信息，可能无法完成注册，或者无法使用我们的部分服务。',
  ),
  collectedInformation(form),

  chapter('二、信息的存储'),
  clause(
    '2.1 存储的方式和期限：我们会通过本地缓存、数据库和服务器日志等方式存储您的信息。我们只在提供服务所必需的期限内，或者法律法规要求的期限内保留您的信息；超出期限后，我们会将其删除或者作匿名化处理。',
  ),
  clause(
    '2.2 存储的地点：我们在中华人民共和国境内收集的信息，存储在境内。如果需要向境外传输，我们会事先向您说明，并征得您的同意。',
  ),
  clause(
    '2.3 停止运营时的通知：如果我们的产品停止运营，我们会立即停止收集您的信息，以推送通知或者公告等形式告知您，并在合理的期限内删除您的信息或者作匿名化处理。',
  ),

  chapter('三、信息安全'),
  paragraph(
    '我们采用SSL加密等技术措施，防止您的信息丢失、被不当使用、未经授权访问或者泄露。但请您理解，由于技术的限制和可能存在的恶意手段，在互联网上没有绝对的安全；即使我们尽力加强安全措施，也可能因我们无法控制的因素而出现问题。',
  ),

  chapter('四、我们如何使用信息'),
  paragraph(
    '我们可能将收集到的信息用于以下用途：向您提供服务；在提供服务时进行身份验证、客户服务、安全防范、诈骗监测、存档和备份，确保服务的安全性；帮助我们设计新服务，改善现有服务；了解您如何使用我们的服务，从而作出个性化的响应，例如语言设定和位置设定；向您提供与您更加相关的广告，代替普遍投放的广告；评估并改善广告和其他推广活动的效果；软件认证和管理软件升级；让您参与有关我们产品和服务的调查。',
  ),

  chapter('五、信息的共享'),
  clause('5.1 未经您的明确同意，我们不会主动向第三方共享或者转让您的个人信息。'),
  clause('5.2 未经您的授权，我们不会向合作伙伴提供能够识别您身份的信息。'),
  clause(
    '5.3 我们仅在下列情形中，向关联公司、合作金融机构和其他合作伙伴共享必要的信息，并要求其承担保密义务：',
  ),
  clause('5.3.1 您与他人进行交易时，我们会向交易对方提供交易单号和支付信息；'),
  clause('5.3.2 您使用由第三方提供，或者由我们与第三方共同提供的产品和服务；'),
  clause(
    '5.3.3 您参加我们与合作伙伴共同举办的推广活动，我们需要提供活动所必需的信息，包括为奖品申报纳税所需的信息；',
  ),
  clause('5.3.4 我们向广告主及其代理商提供去标识化的信息，用于投放广告和评估效果。'),
  clause('5.4 未经您的同意，我们不会公开披露您的个人信息。'),
  clause(
    '5.5 在发生合并、收购或者破产清算时，如果涉及个人信息的转让，我们会要求新的持有者继续受本隐私政策的约束，否则要求其重新征得您的同意。',
  ),
  clause(
    '5.6 您被他人投诉或者投诉他人时，我们可能将您的姓名、身份证件号码和联系方式等必要信息提供给主管部门，以便及时解决纠纷。',
  ),
  clause('5.7 在下列情形中，我们共享、转让或者公开披露您的信息，无需事先征得您的同意：'),
  plainLines(
    '（1）与国家安全、国防安全直接相关的；',
    '（2）与公共安全、公共卫生、重大公共利益直接相关的；',
    '（3）与犯罪侦查、起诉、审判和判决执行直接相关，或者国家机关依法提出要求的；',
    '（4）为维护您或者其他个人的生命、财产等重大合法权益，但又很难得到本人同意的；',
    '（5）您自行向社会公众公开的信息；',
    '（6）从合法公开披露的信息中收集的，例如合法的新闻报道、政府信息公开等渠道。',
  ),
  clause(
    '5.8 我们的服务可能接入或者链接第三方提供的产品和服务。第三方按照其自己的隐私政策处理您的信息，请您仔细阅读。',
  ),

  chapter('六、您的权利'),
  paragraph(
    '您可以查询、删除、更正您的信息，也可以撤回您已经作出的同意。您认为我们对信息的处理不当时，可以通过我们提供的渠道投诉。您注销账号后，我们会删除您的信息，或者对其作匿名化处理。',
  ),

  chapter('七、本隐私政策的变更'),
  paragraph(
    '我们可能适时修订本隐私政策。修订后的内容随产品的版本更新一并公布，并注明生效日期。修订生效后您继续使用我们的服务，即表示您接受修订后的隐私政策。',
  ),

  ...(form === 'plain' ? [] : aboutSdks(form)),
  ...(form === 'page' || form === 'popup' ? contact(operator) : []),
]
