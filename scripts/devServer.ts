import { startServer } from '../server/index'

/** The game alone; the bundler serves the app from its own port. */
void startServer({ port: Number(process.env.PORT) })
