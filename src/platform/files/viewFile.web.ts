import type * as phone from './viewFile'

export const viewFile: typeof phone.viewFile = async (location) => void open(location, '_blank', 'noopener')
