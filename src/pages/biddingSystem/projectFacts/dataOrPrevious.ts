/** Returns the data of an optional request, or the previous data if it fails. */
export async function getDataOrPrevious<Data, Previous>(
  call: Promise<{ code: number; data: Data }>,
  previousData: Previous,
): Promise<Data | Previous> {
  const reply = await call.catch(() => undefined)
  return reply?.code === 200 ? reply.data : previousData
}
