/**
 * Jest gives a worker half a second to end, and Node needs longer to free the memory of many tests piece by piece. Once
 * nothing is left to do it may go at once; whatever a test has left running still keeps it, and Jest says so.
 */
process.once('beforeExit', () => process.exit())
