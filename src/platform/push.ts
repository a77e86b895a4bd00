/** Address of this phone for push messages; "" on a phone that takes none, as all do so far. */
export const getPushToken = async () => ''
