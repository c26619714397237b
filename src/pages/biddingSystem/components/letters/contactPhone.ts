const mobile = '1[3-9]\\d{9}'
const landline = '0\\d{2,3}-?\\d{7,8}'
const service = '400[016789]\\d{6}|400-[016789]\\d{2}-\\d{4}'

/** A telephone under which the platform can call back: of a person, a household or a firm. */
export const contactPhone = new RegExp(`^(?:${mobile}|${landline}|${service})$`)
