/** Nothing to do on phones. */
export {}
