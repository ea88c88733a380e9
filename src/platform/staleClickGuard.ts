/** Nothing to do on a phone, where a press belongs to the view on which it began. */
export {}
