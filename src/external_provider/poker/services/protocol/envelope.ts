/** What a client asks: sent as the event "request", always with an acknowledgement. */
export type Envelope<Fields extends object = object> = { type: string; classObj: Fields }

/** What a server sends, as the event "response" or as an acknowledgement; some servers send the JSON text of it. */
export type ServerMessage<Message extends object = { action: string }> = { classObj: Message }

/** How an acknowledgement reaches the one who asked. It always comes as a value; a failure stands in `err`. */
export type Reply = { err: unknown; data: unknown }
