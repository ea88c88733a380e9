/** A client request, sent as a "request" event. The server acknowledges each one. */
export type Envelope<Fields extends object = object> = { type: string; classObj: Fields }

/** The result of a request: the server's response in `data`, or the error in `err`. */
export type Reply = { err: unknown; data: unknown }
