/**
 * Sort orders for biddings. `orderLx` is the code of the field to sort by, `orderRole` that of the direction. Until the
 * user chooses an order, the server decides.
 */
export const biddingOrders = [
  { text: '综合排序', value: 'all', query: { orderLx: '1', orderRole: '2' } },
  { text: '围观人数排序', value: 'views', query: { orderLx: '5', orderRole: '2' } },
  { text: '报名人数排序', value: 'people', query: { orderLx: '6', orderRole: '2' } },
  { text: '面积降序', value: 'large', query: { orderLx: '2', orderRole: '2' } },
  { text: '面积升序', value: 'small', query: { orderLx: '2', orderRole: '1' } },
]
