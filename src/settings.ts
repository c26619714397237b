/**
 * What a build may set, all in one place. Each value comes from the environment variable named
 * beside it (a `.env` file works too); without it, the default holds.
 */
const env = import.meta.env as Record<string, string | undefined>

const numberOf = (text: string | undefined, fallback: number) => (text ? Number(text) : fallback)

/** "longitude,latitude" */
function placeOf(text: string | undefined, [lon, lat]: [number, number]) {
  const [longitude = lon, latitude = lat] = text ? text.split(',').map(Number) : []
  return { longitude, latitude }
}

const baseAddress = (env.VITE_BASE_ADDRESS ?? '').replace(/\/$/, '')

/** Without a key the stand-in server plays the national map service. */
const mapKey = env.VITE_TIANDITU_KEY ?? ''
const ownMaps = `${baseAddress}/tianditu`

export const settings = {
  /** The platform's server. Empty: the address that serves the app, where the stand-in answers. */
  baseAddress,
  /** The hours that the platform's clocks are ahead of the world's: its records tell their times without a zone. */
  platformZone: numberOf(env.VITE_PLATFORM_ZONE, 8),
  /** Where sockets are opened, when not at the server. Phones, as all pages that come by https, open "wss://…" alone. */
  socketAddress: env.VITE_SOCKET_ADDRESS ?? baseAddress,
  /** Hosts, joined by ",", whose hosted pages are given the login. Empty: the platform's own. */
  trustedHosts: (env.VITE_TRUSTED_HOSTS || undefined)?.split(','),
  /** Pictures that the platform serves by their path. */
  imageHost: env.VITE_IMAGE_HOST ?? `${baseAddress}/images/`,
  /** Tianditu, the national map service: geocoder and place search, and the tiles. */
  tiandituAddress: env.VITE_TIANDITU_ADDRESS ?? (mapKey ? 'https://api.tianditu.gov.cn' : ownMaps),
  tiandituTiles: env.VITE_TIANDITU_TILES ?? (mapKey ? 'https://t0.tianditu.gov.cn' : ownMaps),
  tiandituKey: mapKey,
  /** The hosted map pages: plots of the crop check, points of the soil census. */
  hostedMapsAddress: env.VITE_HOSTED_MAPS_ADDRESS ?? `${baseAddress}/hosted/maps/`,
  /** The administrative boundaries' feature service. */
  mapServerAddress: env.VITE_MAP_SERVER_ADDRESS ?? `${baseAddress}/geoserver`,
  /** Where maps stand while the device's own position is unknown, GCJ-02. */
  defaultPosition: {
    lon: numberOf(env.VITE_DEFAULT_LON, 112.955088),
    lat: numberOf(env.VITE_DEFAULT_LAT, 28.19711),
  },
  /**
   * What a new post, snapshot or complaint gives as its place where the device can't tell it. It stands for a
   * whole region, so that the few hundred metres between the two kinds of coordinates do not matter.
   */
  unknownPlace: placeOf(env.VITE_UNKNOWN_PLACE, [112.656022, 28.137196]),
  /** Where the maps of field snapshots start, WGS-84. */
  snapshotPlaces: {
    home: placeOf(env.VITE_SNAPSHOT_HOME_PLACE, [112.896053, 28.180996]),
    list: placeOf(env.VITE_SNAPSHOT_LIST_PLACE, [112.878533, 28.230873]),
  },
  /** Where the soil census's map starts while the device's position is unknown, WGS-84. */
  censusPlace: placeOf(env.VITE_CENSUS_PLACE, [112.88408, 28.227468]),
  /** The province that region pickers start from. */
  startRegion: {
    code: env.VITE_START_REGION_CODE ?? '43000000000000',
    name: env.VITE_START_REGION_NAME ?? '云禾省',
  },
  /** Districts, by the first six digits of their codes, where a registration for a bidding is called "提交报名". */
  registrationDistricts: (env.VITE_REGISTRATION_DISTRICTS ?? '431002,431003').split(','),
  /** Both documents on the operator's web site, for the consent before the first start. */
  serviceAgreementPage: env.VITE_SERVICE_AGREEMENT_PAGE ?? `${baseAddress}/legal/agreement.html`,
  privacyPolicyPage: env.VITE_PRIVACY_POLICY_PAGE ?? `${baseAddress}/legal/privacy.html`,
  /** Where the app's web build is served, with a "/" at its end: codes on goods lead there. */
  publicTraceAddress: env.VITE_PUBLIC_TRACE_ADDRESS ?? (baseAddress ? `${baseAddress}/` : './'),
  /** A web page with the market's prices. */
  priceQuotesPage: env.VITE_PRICE_QUOTES_PAGE ?? `${baseAddress}/hosted/prices.html`,
  /** Where an application for a loan names them before its product is known. */
  defaultLender: env.VITE_DEFAULT_LENDER ?? '普惠金融服务',
  defaultLoan: env.VITE_DEFAULT_LOAN ?? '惠农贷款',
  /** A picture of the QR code that leads to the platform's official account. */
  officialAccountPicture:
    env.VITE_OFFICIAL_ACCOUNT_PICTURE ?? `${baseAddress}/images/finance/qrcode.png`,
  /**
   * A picture of the QR code on the invitation, which leads to the app's download. The one that comes along names a
   * made-up address.
   */
  downloadCodePicture: env.VITE_DOWNLOAD_CODE_PICTURE,
  /** Plays the SIM card that a browser lacks: its one-tap login logs this number in. */
  oneTapPhone: env.VITE_ONE_TAP_PHONE,
  /** The app's number in Apple's store. Without it, the app offers no update on iOS. */
  appStoreNumber: env.VITE_APP_STORE_NUMBER,
  /** Who runs the platform, as the legal documents name it. */
  operator: {
    company: env.VITE_OPERATOR_COMPANY ?? 'Fenvale数字农业有限公司',
    /** Where disputes go to court. */
    courtDistrict: env.VITE_OPERATOR_COURT_DISTRICT ?? '穗原区',
    phone: env.VITE_OPERATOR_PHONE ?? '400-000-0000',
    email: env.VITE_OPERATOR_EMAIL ?? 'service@fenvale.example',
    registeredAddress: env.VITE_OPERATOR_REGISTERED_ADDRESS ?? '禾川市穗原区青禾路1号',
    officeAddress: env.VITE_OPERATOR_OFFICE_ADDRESS ?? '禾川市穗原区青禾路1号',
    postcode: env.VITE_OPERATOR_POSTCODE ?? '000000',
  },
}

export type Operator = (typeof settings)['operator']
