/**
 * Sort orders of biddings: `orderLx` is the field, `orderRole` the direction. Until the user chooses one, the server
 * decides.
 */
export const biddingOrders = [
  { text: '综合排序', value: 'all', sets: { orderLx: '1', orderRole: '2' } },
  { text: '围观人数排序', value: 'views', sets: { orderLx: '5', orderRole: '2' } },
  { text: '报名人数排序', value: 'people', sets: { orderLx: '6', orderRole: '2' } },
  { text: '面积降序', value: 'large', sets: { orderLx: '2', orderRole: '2' } },
  { text: '面积升序', value: 'small', sets: { orderLx: '2', orderRole: '1' } },
]
