/** Time in ms that Jest gets to exit. After the first second, Jest warns that a test has left something running. */
const EXIT_TIMEOUT_MS = 3000

/**
 * Ends the run if a test has left a connection open. Otherwise, Jest would never exit if it has run the tests in its own
 * process, as it does for a single test file.
 */
module.exports = ({ watch, watchAll }) => {
  if (!watch && !watchAll) setTimeout(exitAfterOutput, EXIT_TIMEOUT_MS).unref()
}

/** Exits once all output is written, because a pipe such as `npm test | less` may be read slowly. */
const exitAfterOutput = () => process.stdout.write('', () => process.stderr.write('', () => process.exit()))
