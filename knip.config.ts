import type { KnipConfig } from 'knip'

/** Entry files that neither package.json nor the tools' own settings name. */
export default {
  workspaces: {
    '.': {
      entry: [
        'sandbox/main.ts',
        // All components and widgets, for any screen.
        'src/{components,widgets}/index.ts',
      ],
      // Used on Debian if there is no browser.
      ignoreBinaries: ['apt-get'],
      ignoreDependencies: [
        // On Android the app follows the system's dark mode without it.
        'expo-system-ui',
      ],
    },
    'bench/forms': { ignoreDependencies: ['expo-system-ui'] },
    'bench/start': {},
    pictures: {},
  },
} satisfies KnipConfig
