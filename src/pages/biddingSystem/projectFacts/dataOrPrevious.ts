/** Returns the data of an optional request, or the previous data if it fails. */
export async function getDataOrPrevious<Data>(
  call: Promise<{ code: number; data: Data }>,
  previousData: NoInfer<Data>,
): Promise<Data> {
  const reply = await call.catch(() => undefined)
  return reply?.code === 200 ? reply.data : previousData
}
