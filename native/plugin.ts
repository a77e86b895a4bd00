import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withMainActivity,
  withMainApplication,
  withPodfile,
  withPodfileProperties,
  withProjectBuildGradle,
} from 'expo/config-plugins'
import type { ConfigPlugin } from 'expo/config-plugins'
import { NOTE } from './purpose.ts'

type Options = Readonly<{
  /** The build that the projects are generated for. */
  purpose: string
  /** Whether the bank's addresses are encrypted. Those of a test bank may not be. */
  isEncrypted: boolean
  /** Whether iPhones get their messages from Firebase. */
  hasFirebase: boolean
}>

/** Completes the projects that `expo prebuild` generates. */
const complete: ConfigPlugin<Options> = (config, { purpose, isEncrypted, hasFirebase }) => {
  withProjectBuildGradle(config, (project) => {
    // The package for text messages names an SDK of its own. It is so old that newer libraries may stop the build.
    project.modResults.contents += '\next.OtpVerify_compileSdkVersion = ext.compileSdkVersion\n'
    return project
  })
  withAppBuildGradle(config, (project) => {
    project.modResults.contents += "\napply from: '../../native/release.gradle'\n"
    return project
  })
  withAndroidManifest(config, (project) => {
    const { getMainActivityOrThrow, getMainApplicationOrThrow } = AndroidConfig.Manifest
    // Otherwise another app could join the task, and show its own login over this one.
    getMainActivityOrThrow(project.modResults).$['android:taskAffinity'] = ''
    // Phones before Android 9 allow it unless they are told otherwise.
    getMainApplicationOrThrow(project.modResults).$['android:usesCleartextTraffic'] = isEncrypted ? 'false' : 'true'
    return project
  })
  withMainActivity(config, (project) => {
    const { contents } = project.modResults
    project.modResults.contents = contents.replace(': ReactActivity()', ': com.vlmpay.OwnMessages()')
    return project
  })
  withMainApplication(config, (project) => {
    const { contents } = project.modResults
    project.modResults.contents = contents.replace('super.onCreate()', '$&\n    com.vlmpay.SentOnce.always(this)')
    return project
  })
  for (const platform of ['android', 'ios'] as const) {
    withDangerousMod(config, [
      platform,
      (project) => {
        writeFileSync(join(project.modRequest.platformProjectRoot, NOTE), purpose)
        return project
      },
    ])
  }
  withDangerousMod(config, [
    'ios',
    (project) => {
      // Xcode finds an older Node.js, or none. This one can read the settings.
      const file = join(project.modRequest.platformProjectRoot, '.xcode.env.local')
      writeFileSync(file, `export NODE_BINARY='${process.execPath}'\n`)
      return project
    },
  ])
  if (hasFirebase) {
    withPodfileProperties(config, (project) => {
      project.modResults['ios.useFrameworks'] = 'dynamic'
      return project
    })
    withPodfile(config, (project) => {
      // react-native.config.js reads it.
      project.modResults.contents = `ENV['HAS_FIREBASE'] = '1'\n${project.modResults.contents}`
      return project
    })
  }
  return config
}

export default complete
