const { Worker } = require('jest-worker')

/** Maximum time in ms that Jest waits for its workers to exit. */
const EXIT_TIMEOUT_MS = 5000
/** Jest's message that tells a worker to exit. */
const END_MESSAGE = [2, false]
const ignore = () => {}

// oxlint-disable-next-line typescript/unbound-method
const { end } = Worker.prototype

/**
 * Waits until the workers have exited, before Jest checks whether they have. Jest only allows 500 ms and then reports a
 * leak, but it can take longer to free the memory of all tests. If a test has really left something running, Jest
 * still reports it after the timeout.
 */
Worker.prototype.end = async function () {
  const workers = this._workerPool.getWorkers()
  for (const worker of workers) worker.send(END_MESSAGE, ignore, ignore, ignore)
  let timer
  const timeout = new Promise((resolve) => {
    timer = setTimeout(resolve, EXIT_TIMEOUT_MS)
  })
  await Promise.race([Promise.all(workers.map((worker) => worker.waitForExit())), timeout])
  clearTimeout(timer)
  return end.call(this)
}
