/** "mobile_1" is sent as "mobile", "dob_#2" as "dob": fields of one page need names of their own. */
export const requestKey = (name: string) => name.replace('_1', '').replace(/_#.*/s, '')
