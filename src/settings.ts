/**
 * All settings of a build. Each value comes from the environment variable named beside it, which may also be in a
 * `.env` file; without it, the default is used.
 */
const env = import.meta.env as Record<string, string | undefined>

const numberOf = (text: string | undefined, fallback: number) => (text ? Number(text) : fallback)

/** "longitude,latitude" */
function parsePlace(text: string | undefined, [lon, lat]: [number, number]) {
  const [longitude = lon, latitude = lat] = text ? text.split(',').map(Number) : []
  return { longitude, latitude }
}

const baseAddress = (env.VITE_BASE_ADDRESS ?? '').replace(/\/$/, '')

/** Without a key, the mock server simulates the national map service. */
const mapKey = env.VITE_TIANDITU_KEY ?? ''
const ownMapsAddress = `${baseAddress}/tianditu`

export const settings = {
  /** URL of the platform's server. Empty: the server that delivers the app, where the mock server answers. */
  baseAddress,
  /** Hours by which the platform's time zone is ahead of UTC. Its records contain times without a zone. */
  platformZone: numberOf(env.VITE_PLATFORM_ZONE, 8),
  /** URL for WebSocket connections, if not that of the server. Phones, like all HTTPS pages, only open "wss://…". */
  socketAddress: env.VITE_SOCKET_ADDRESS ?? baseAddress,
  /** Comma-separated hosts whose pages receive the login. Empty: only the platform's own. */
  trustedHosts: (env.VITE_TRUSTED_HOSTS || undefined)?.split(','),
  /** URL under which the platform serves pictures by their path. */
  imageHost: env.VITE_IMAGE_HOST ?? `${baseAddress}/images/`,
  /** Tianditu, the national map service: geocoder, place search and map tiles. */
  tiandituAddress:
    env.VITE_TIANDITU_ADDRESS ?? (mapKey ? 'https://api.tianditu.gov.cn' : ownMapsAddress),
  tiandituTiles:
    env.VITE_TIANDITU_TILES ?? (mapKey ? 'https://t0.tianditu.gov.cn' : ownMapsAddress),
  tiandituKey: mapKey,
  /** URL of the hosted map pages, for the plots of the crop check and the points of the soil census. */
  hostedMapsAddress: env.VITE_HOSTED_MAPS_ADDRESS ?? `${baseAddress}/hosted/maps/`,
  /** URL of the feature service for administrative boundaries. */
  mapServerAddress: env.VITE_MAP_SERVER_ADDRESS ?? `${baseAddress}/geoserver`,
  /** Centre of maps while the device's position is unknown, GCJ-02. */
  defaultPosition: {
    lon: numberOf(env.VITE_DEFAULT_LON, 112.955088),
    lat: numberOf(env.VITE_DEFAULT_LAT, 28.19711),
  },
  /**
   * Position of a new post, snapshot or complaint if the device can't provide one. It stands for a whole region, so the
   * few hundred metres between GCJ-02 and WGS-84 don't matter.
   */
  unknownPlace: parsePlace(env.VITE_UNKNOWN_PLACE, [112.656022, 28.137196]),
  /** Start positions of the snapshot maps, WGS-84. */
  snapshotPlaces: {
    home: parsePlace(env.VITE_SNAPSHOT_HOME_PLACE, [112.896053, 28.180996]),
    list: parsePlace(env.VITE_SNAPSHOT_LIST_PLACE, [112.878533, 28.230873]),
  },
  /** Centre of the soil census map while the device's position is unknown, WGS-84. */
  censusPlace: parsePlace(env.VITE_CENSUS_PLACE, [112.88408, 28.227468]),
  /** The province that region pickers start from. */
  startRegion: {
    code: env.VITE_START_REGION_CODE ?? '43000000000000',
    name: env.VITE_START_REGION_NAME ?? '云禾省',
  },
  /** Districts where the registration for a bidding is called "提交报名", by the first six digits of their codes. */
  registrationDistricts: (env.VITE_REGISTRATION_DISTRICTS ?? '431002,431003').split(','),
  /** Service agreement and privacy policy on the operator's website, for the consent dialog at the first start. */
  serviceAgreementPage: env.VITE_SERVICE_AGREEMENT_PAGE ?? `${baseAddress}/legal/agreement.html`,
  privacyPolicyPage: env.VITE_PRIVACY_POLICY_PAGE ?? `${baseAddress}/legal/privacy.html`,
  /** URL of the app's web build, ending with "/". The QR codes on goods contain it. */
  publicTraceAddress: env.VITE_PUBLIC_TRACE_ADDRESS ?? (baseAddress ? `${baseAddress}/` : './'),
  /** Web page with market prices. */
  priceQuotesPage: env.VITE_PRICE_QUOTES_PAGE ?? `${baseAddress}/hosted/prices.html`,
  /** Names of lender and loan in an application whose product isn't known yet. */
  defaultLender: env.VITE_DEFAULT_LENDER ?? '普惠金融服务',
  defaultLoan: env.VITE_DEFAULT_LOAN ?? '惠农贷款',
  /** Picture of the QR code for the platform's official account. */
  officialAccountPicture:
    env.VITE_OFFICIAL_ACCOUNT_PICTURE ?? `${baseAddress}/images/finance/qrcode.png`,
  /** Picture of the QR code on the invitation, for the app's download. The bundled one contains a made-up URL. */
  downloadCodePicture: env.VITE_DOWNLOAD_CODE_PICTURE,
  /** Phone number for the one-tap login in a browser, which has no SIM card. */
  oneTapPhone: env.VITE_ONE_TAP_PHONE,
  /** The app's id in the App Store. Without it, the app offers no update on iOS. */
  appStoreNumber: env.VITE_APP_STORE_NUMBER,
  /** Operator of the platform, as the legal documents name it. */
  operator: {
    company: env.VITE_OPERATOR_COMPANY ?? 'Fenvale数字农业有限公司',
    /** District of the court for legal disputes. */
    courtDistrict: env.VITE_OPERATOR_COURT_DISTRICT ?? '穗原区',
    phone: env.VITE_OPERATOR_PHONE ?? '400-000-0000',
    email: env.VITE_OPERATOR_EMAIL ?? 'service@fenvale.example',
    registeredAddress: env.VITE_OPERATOR_REGISTERED_ADDRESS ?? '禾川市穗原区青禾路1号',
    officeAddress: env.VITE_OPERATOR_OFFICE_ADDRESS ?? '禾川市穗原区青禾路1号',
    postcode: env.VITE_OPERATOR_POSTCODE ?? '000000',
  },
}

export type Operator = (typeof settings)['operator']
