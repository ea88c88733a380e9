/**
 * Jest reporter that ends each run with one line that other tools can parse. A test file that fails to load counts as
 * one failure.
 */
module.exports = class ClosingLine {
  onRunComplete(_, results) {
    const failed = results.numFailedTests + results.numRuntimeErrorTestSuites
    process.stdout.write(`\n${results.numPassedTests} passed, ${failed} failed\n`)
  }
}
