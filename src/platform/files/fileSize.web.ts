import type { FileSize } from './fileSize'

export const fileSize: FileSize = async (address) => (await (await fetch(address)).blob()).size
