import { loadAsync } from 'expo-font'
import { fontFiles } from './fontFiles'

export const loadFonts = () => loadAsync(fontFiles)
