/** Source shown for articles written by the platform. */
export const companyName = 'Korvath集团'
