const listeners = new Set<() => void>();

/** Calls the listener when texts change. Returns a function that ends this. */
export function onTextChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Call it when the language has changed, or when a browser has loaded more texts. */
export function tellTextChange() {
  for (const listener of listeners) listener();
}
