import config from '../../app.config.ts'

/** Plugins only complete the projects for phones, and name files of the app's own folder. */
export default { ...config, plugins: [] }
