/** `camera` and `storage`: Android's permission states, "granted" or "denied"; empty on other devices. */
interface LoginParams {
  token: string
  camera: string
  storage: string
}

/** Appends the parameters after "?", even if the URL already has a query: the platform's pages expect this. */
export const urlWithLogin = (url: string, { token, camera, storage }: LoginParams) =>
  `${url}?token=${token}&type=app&CAMERA=${camera}&STORAGE=${storage}`
