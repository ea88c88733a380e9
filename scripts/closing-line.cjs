/** Ends a run with one plain line that any tool can read; a file that could not even load counts as failed. */
module.exports = class ClosingLine {
  onRunComplete(_, results) {
    const failed = results.numFailedTests + results.numRuntimeErrorTestSuites
    process.stdout.write(`\n${results.numPassedTests} passed, ${failed} failed\n`)
  }
}
