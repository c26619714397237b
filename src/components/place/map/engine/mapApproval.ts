/** Attribution of the base map: its source and approval number. */
export const mapCredit = '国家基础地理信息中心 | 审图号：GS(2024)0568号'
