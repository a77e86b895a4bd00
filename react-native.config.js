// iPhones get messages from Firebase, in builds that have its account file. Android gets them from Expo's own package.
const platforms = { android: null, ...(!process.env.HAS_FIREBASE && { ios: null }) }

export const dependencies = {
  // Only some Android devices have such a printer.
  '@mitsuharu/react-native-sunmi-printer-library': { platforms: { ios: null } },
  '@react-native-firebase/app': { platforms },
  '@react-native-firebase/messaging': { platforms },
  // On Android, a class in native/java replaces the package's own.
  'react-native-webview': {
    platforms: {
      android: {
        packageImportPath: 'import com.vlmpay.PagesWithoutCamera;',
        packageInstance: 'new PagesWithoutCamera()',
      },
    },
  },
}
