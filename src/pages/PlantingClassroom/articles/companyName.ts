/** Company shown as the source of articles that name none. */
export const companyName = 'Korvath集团'
