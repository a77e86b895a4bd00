/** "mobile_1" is sent as "mobile", and "dob_#2" as "dob", because each field of a page needs its own name. */
export const requestKey = (name: string) => name.replace('_1', '').replace(/_#.*/s, '')
