interface LoginParams {
  token: string
  /** Android permission states; empty elsewhere. */
  camera: string
  storage: string
}

/** Always appends a "?": the platform's pages expect it, even after an existing query. */
export const urlWithLogin = (address: string, { token, camera, storage }: LoginParams) =>
  `${address}?token=${token}&type=app&CAMERA=${camera}&STORAGE=${storage}`
