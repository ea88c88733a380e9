import app from '../../app.json'

/** The page's own; an installed package has the same from the same file. */
export const { version } = app.expo
