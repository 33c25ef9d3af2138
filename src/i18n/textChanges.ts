const listeners = new Set<() => void>();

export function onTextChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The screens speak another language now, or have more of its words. */
export function tellTextChange() {
  for (const listener of listeners) listener();
}
