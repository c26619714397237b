interface HandedOver {
  token: string
  /** State of the permissions on Android; empty elsewhere. */
  camera: string
  storage: string
}

/** The platform's pages look for a "?" of their own, even where the address has a query. */
export const addressWithLogin = (address: string, { token, camera, storage }: HandedOver) =>
  `${address}?token=${token}&type=app&CAMERA=${camera}&STORAGE=${storage}`
