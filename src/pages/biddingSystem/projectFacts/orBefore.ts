/** What is shown beside a record may fail: then what was there before stays. */
export async function orBefore<Data>(
  call: Promise<{ code: number; data: Data }>,
  before: NoInfer<Data>,
): Promise<Data> {
  const reply = await call.catch(() => undefined)
  return reply?.code === 200 ? reply.data : before
}
