import app from '../../app.json'

/** Version of the app. The packages for phones get their version from the same file. */
export const { version } = app.expo
