// Staff accept a new order and change it at once. Its ticket waits until the edit is saved or given up: the kitchen would
// cook the dishes that have run out.

const waiting = new Map<number, () => void>();

export const untilEdited = (orderId: number) => new Promise<void>(resolve => waiting.set(orderId, resolve));

/** The editor has closed, whatever came of the edit. */
export function endEdit(orderId: number) {
  waiting.get(orderId)?.();
  waiting.delete(orderId);
}
