/**
 * Makes a Jest worker exit immediately at the end of the run. Otherwise, Node would first free the memory of all tests,
 * which can take longer than the 500 ms that Jest allows.
 * If a test has left something running, the worker stays alive and Jest prints a warning. On a busy machine, Jest can
 * print that warning even though the worker exited in time.
 */
process.once('beforeExit', () => process.exit())
