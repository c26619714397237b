import { uploadFile } from './upload'

/** Makes a picture the user's avatar. The server also wants its local address, in the query. */
export const updateHeadImg = (picture: File, localAddress: string) =>
  uploadFile(
    `/brenu/api/tUserOwn/updateHeadImg?headImg=${encodeURIComponent(localAddress)}`,
    picture,
  )
