const changing = new Set<number>();

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export async function oneChangeAtATime<Result>(orderId: number, change: () => Promise<Result>): Promise<Result | null> {
  if (changing.has(orderId)) return null;
  changing.add(orderId);
  try {
    return await change();
  } finally {
    changing.delete(orderId);
  }
}
