/**
 * Jest gives a worker half a second to end, and Node needs longer to free the memory of many tests piece by piece. Once
 * nothing is left to do it may go at once; whatever a test has left running still keeps it, and Jest says so. On a busy
 * machine Jest says the same of workers that have ended in time, for it hears of their end too late.
 */
process.once('beforeExit', () => process.exit())
