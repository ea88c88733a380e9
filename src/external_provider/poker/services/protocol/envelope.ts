/** What a client asks: sent as the event "request", always with an acknowledgement. */
export type Envelope<Fields extends object = object> = { type: string; classObj: Fields }

/** How an acknowledgement reaches the one who asked. It always comes as a value; a failure stands in `err`. */
export type Reply = { err: unknown; data: unknown }
