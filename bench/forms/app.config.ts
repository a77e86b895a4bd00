import config from '../../app.config.ts'

/** The plugins are only for phones, and their files lie in the app's own folder. */
export default { ...config, plugins: [] }
