import type { KnipConfig } from 'knip'

/** What begins something, beside what package.json and the tools' own settings name. */
export default {
  workspaces: {
    '.': {
      entry: [
        'sandbox/main.ts',
        // The whole kit under its names, for any screen.
        'src/{components,widgets}/index.ts',
      ],
      // Installed on Debian where there is no browser.
      ignoreBinaries: ['apt-get'],
      ignoreDependencies: [
        // On Android the app follows the system's day and night without it.
        'expo-system-ui',
        // Part of the empty page that the start is measured against.
        '@reduxjs/toolkit',
      ],
    },
    'bench/forms': { ignoreDependencies: ['expo-system-ui'] },
    pictures: {},
  },
} satisfies KnipConfig
