/** On the phone a press belongs to the view on which it began. */
export {}
