import { uploadFile } from '../client/upload'

/** Makes a picture the user's avatar. The server also wants its local address, in the query. */
export const updateAvatar = (picture: File, localAddress: string) =>
  uploadFile(
    `/brenu/api/tUserOwn/updateHeadImg?headImg=${encodeURIComponent(localAddress)}`,
    picture,
  )
