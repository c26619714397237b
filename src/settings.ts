/**
 * All settings of a build. Each value comes from the environment variable named beside it, which may also be in a
 * `.env` file; without it, the default is used.
 */
const env = import.meta.env as Record<string, string | undefined>

const parseNumber = (text: string | undefined, fallback: number) => (text ? Number(text) : fallback)

/** Parses "longitude,latitude". */
function parsePlace(text: string | undefined, [lon, lat]: [number, number]) {
  const [longitude = lon, latitude = lat] = text ? text.split(',').map(Number) : []
  return { longitude, latitude }
}

const baseUrl = (env.VITE_BASE_ADDRESS ?? '').replace(/\/$/, '')

/** Key for Tianditu, the national map service. Without it, the platform's server provides this service by default. */
const mapKey = env.VITE_TIANDITU_KEY ?? ''
const platformMapsUrl = `${baseUrl}/tianditu`

export const settings = {
  /** URL of the platform's server. Empty: the server that delivers the app, as with the mock server. */
  baseUrl,
  /** Hours by which the platform's time zone is ahead of UTC. Its records contain times without a zone. */
  platformUtcOffsetHours: parseNumber(env.VITE_PLATFORM_ZONE, 8),
  /** URL for WebSocket connections; by default the server's. Released apps and HTTPS pages only open encrypted ones. */
  socketUrl: env.VITE_SOCKET_ADDRESS ?? baseUrl,
  /** Hosts whose web pages may receive the user's login, separated by commas. By default, only the platform's host. */
  trustedHosts: (env.VITE_TRUSTED_HOSTS || undefined)?.split(','),
  /** URL under which the platform serves pictures by their path. */
  imageHost: env.VITE_IMAGE_HOST ?? `${baseUrl}/images/`,
  /** Tianditu, the national map service: geocoder, place search and map tiles. */
  tiandituUrl:
    env.VITE_TIANDITU_ADDRESS ?? (mapKey ? 'https://api.tianditu.gov.cn' : platformMapsUrl),
  tiandituTiles:
    env.VITE_TIANDITU_TILES ?? (mapKey ? 'https://t0.tianditu.gov.cn' : platformMapsUrl),
  tiandituKey: mapKey,
  /** URL of the hosted map pages, for the plots of the crop check and the points of the soil census. */
  hostedMapsUrl: env.VITE_HOSTED_MAPS_ADDRESS ?? `${baseUrl}/hosted/maps/`,
  /** URL of the feature service for administrative boundaries. */
  mapServerUrl: env.VITE_MAP_SERVER_ADDRESS ?? `${baseUrl}/geoserver`,
  /** Map centre if the page specifies no place, GCJ-02. */
  defaultPosition: {
    lon: parseNumber(env.VITE_DEFAULT_LON, 112.955088),
    lat: parseNumber(env.VITE_DEFAULT_LAT, 28.19711),
  },
  /**
   * Position of a new post, snapshot or complaint until the device's position or a picked place replaces it. It
   * represents a whole region, so the few hundred metres between GCJ-02 and WGS-84 don't matter.
   */
  unknownPlace: parsePlace(env.VITE_UNKNOWN_PLACE, [112.656022, 28.137196]),
  /** Initial centres of the snapshot maps, WGS-84. `home` is used only while the device's position is unknown. */
  snapshotPlaces: {
    home: parsePlace(env.VITE_SNAPSHOT_HOME_PLACE, [112.896053, 28.180996]),
    list: parsePlace(env.VITE_SNAPSHOT_LIST_PLACE, [112.878533, 28.230873]),
  },
  /** Centre of the soil census map if neither a sample point nor the device's position is known, WGS-84. */
  censusPlace: parsePlace(env.VITE_CENSUS_PLACE, [112.88408, 28.227468]),
  /** Province to which some region fields and news lists are limited. */
  startRegion: {
    code: env.VITE_START_REGION_CODE ?? '43000000000000',
    name: env.VITE_START_REGION_NAME ?? '云禾省',
  },
  /** Codes (first six digits) of the districts where the button to register for a bidding says "提交报名". */
  registrationDistricts: (env.VITE_REGISTRATION_DISTRICTS ?? '431002,431003').split(','),
  /** Web pages of the service agreement and the privacy policy, for the consent dialog and the one-tap login. */
  serviceAgreementPage: env.VITE_SERVICE_AGREEMENT_PAGE ?? `${baseUrl}/legal/agreement.html`,
  privacyPolicyPage: env.VITE_PRIVACY_POLICY_PAGE ?? `${baseUrl}/legal/privacy.html`,
  /** URL of the app's web build, ending with "/". The QR codes on goods contain it. */
  publicTraceUrl: env.VITE_PUBLIC_TRACE_ADDRESS ?? (baseUrl ? `${baseUrl}/` : './'),
  /** Web page with market prices. */
  priceQuotesPage: env.VITE_PRICE_QUOTES_PAGE ?? `${baseUrl}/hosted/prices.html`,
  /** Names of the lender and the loan on the loan application if the loan product doesn't provide them. */
  defaultLender: env.VITE_DEFAULT_LENDER ?? '普惠金融服务',
  defaultLoan: env.VITE_DEFAULT_LOAN ?? '惠农贷款',
  /** Picture of the QR code for the platform's official account. */
  officialAccountPicture:
    env.VITE_OFFICIAL_ACCOUNT_PICTURE ?? `${baseUrl}/images/finance/qrcode.png`,
  /** Picture of the QR code for the app's download, on invitations. The default picture contains a sample URL. */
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
