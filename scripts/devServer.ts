import { startServer } from '../server/index'

/** Starts only the game server, because in development the bundler serves the app. */
void startServer({ port: Number(process.env.PORT) })
