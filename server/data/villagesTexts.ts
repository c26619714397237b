/** Sample texts for villages with the same main industry. `photo` is the landscape in their pictures. */
interface VillageKind {
  photo: string
  /** Last part of the village's introduction. */
  about: string
  /** Texts on investment, culture and business entities. */
  invest: string
  culture: string
  entities: string
}

export const villageKinds: VillageKind[] = [
  {
    photo: 'terraces',
    about:
      '梯田从村口一直铺到山腰，六百多亩水田靠三口山塘自流灌溉。全村以再生稻和高山香米为主业，村集体统一供种、统一收割，去年户均增收三千多元。',
    invest:
      '村里有闲置晒谷坪两处、老粮站一座，水电路都通到门口，适合办大米加工、梯田民宿和研学基地。土地由村集体统一流转，签约后一周内可以进场。用工优先从本村招收，合作方式可以是承租，也可以由村集体以场地入股。欢迎先来走一走、看一看，再谈怎么合作。',
    culture:
      '村里的梯田开垦于清代中期，至今仍按老规矩轮流守水。每年开秧门那天，各家带上糯米饭到田头相聚，外出的年轻人也会赶回来。村中还有戏台一座、古井三口，春看水镜、夏看稻浪、秋看金黄。沿着新修的游步道走一圈大约一个半小时，路上有两处可以歇脚的凉亭，老人小孩都走得动。',
    entities:
      '本村现有种植合作社、家庭农场和农机服务队，从育秧、插秧到烘干都有人接单。合作社统一注册了大米商标，产品进了县城三家超市。想要订单种植、代耕代收的乡亲，可以直接联系下面的负责人，也可以到村部登记，由村里帮忙对接。',
  },
  {
    photo: 'tea-orchard',
    about:
      '八百亩茶园沿着山脊排开，云雾多、昼夜温差大。村里保留着手工炒青的老手艺，明前茶年年早早订完。',
    invest: '现寻求茶叶深加工和茶旅结合的合作伙伴，可提供厂房一千二百平方米。',
    culture: '采茶时节有山歌对唱，老茶亭里免费供应大碗茶。',
    entities: '村里有两家茶厂、一家茶叶合作社，均可来料加工。',
  },
  {
    photo: 'orchard',
    about: '脐橙、黄桃、蜜柚错开上市，从五月一直采到腊月。果园都通了机耕道，冷库可存果三百吨。',
    invest: '计划新建分拣包装线一条，欢迎有销路的企业入股。',
    culture: '每年十一月办采摘节，可以认养一棵自己的果树。',
    entities: '果农大多加入了合作社，统一用药、统一品牌。',
  },
  {
    photo: 'river',
    about: '村子三面环水，养鱼、养虾是祖辈传下的营生。近年改成稻渔共生，一田两收。',
    invest: '有连片水面四百二十亩可供合作养殖，已通三相电。',
    culture: '端午划龙船，中秋摆鱼宴，渡口的古樟有四百多岁。',
    entities: '水产合作社提供鱼苗、饲料和销售一条龙服务。',
  },
  {
    photo: 'village',
    about: '青砖老宅三十余栋，明清时是商道上的驿站。整修后的老街白天卖手工、晚上亮灯笼。',
    invest: '闲置老宅十一栋可整体出租，适合做民宿、书屋和手作工坊。',
    culture: '驿站、祠堂和石板街都开放参观，周末有讲解。',
    entities: '老街上有豆腐坊、酒坊、竹编坊，均可预订体验。',
  },
  {
    photo: 'forest',
    about: '森林覆盖率近九成，楠竹万亩。村民做竹筷、竹席、竹笋，也在林下养鸡、种菌。',
    invest: '竹材年产两千吨，欢迎竹制品加工企业落户。',
    culture: '竹海步道六公里，途中可以听到瀑布。',
    entities: '林业合作社统一组织采伐和运输。',
  },
  {
    photo: 'fields',
    about: '城郊的蔬菜村，大棚三百座，凌晨采摘、早市上架。村里有检测室，每批菜都能查到农残结果。',
    invest: '育苗工厂正在招商，可享受设施用地政策。',
    culture: '文化广场每晚有广场舞，村史馆免费开放。',
    entities: '蔬菜专业合作社联合了周边两百多户。',
  },
  {
    photo: 'farm',
    about: '以黑山羊和土鸡养殖为主，实行种草养畜、粪肥还田。村里有兽医站，防疫不出村。',
    invest: '急需屠宰和冷链企业，村集体可以入股。',
    culture: '秋后有赶场习俗，逢三逢八最热闹。',
    entities: '养殖大户带散户，统一防疫、统一收购。',
  },
]

/** Templates for the first sentence of an introduction. */
export const locationTemplates = [
  '位于{town}东部，距县城{far}公里，辖{groups}个村民小组，{families}户、{people}人。',
  '地处{town}的山谷之中，全村{groups}个村民小组，共{families}户、{people}人，离集镇{far}公里。',
  '坐落在{town}的河湾边，{families}户人家、{people}人沿路而居，到高速出口{far}公里。',
]
