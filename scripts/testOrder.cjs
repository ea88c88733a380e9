const { default: Sequencer } = require('@jest/test-sequencer')

/** Test files that take long although they are small. */
const SLOW_FILES = /e2e.(desktop\w+|landscape|phone\w*)\.test\.tsx?$/

/**
 * Starts the slow files first. Otherwise Jest would start them last if it has never run them before, because it then
 * sorts the files by size, and the run would wait for them with most cores idle.
 */
module.exports = class TestOrder extends Sequencer {
  sort(tests) {
    const isSlow = ({ path }) => SLOW_FILES.test(path)
    const sorted = super.sort(tests)
    return [...sorted.filter(isSlow), ...sorted.filter((test) => !isSlow(test))]
  }
}
