import app from '../../app.json'

/** Version of the page. An installed app has the same version, from the same file. */
export const { version } = app.expo
