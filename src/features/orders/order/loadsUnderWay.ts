import {getReadyToPickupOrderDetail, type ReadyToPickupFields} from '@/shared/orders/orderRecord';

/** The loads under way by order id, the oldest first. */
const loads = new Map<number, symbol[]>();

export const isLoading = (orderId: number) => loads.has(orderId);

/**
 * Call this before an order is loaded. A late response to an early request must not restore an old state of the order.
 */
export function startLoad(orderId: number) {
  const load = Symbol();
  const getLoads = () => loads.get(orderId) ?? [];
  const setLoads = (remaining: symbol[]) => {
    if (remaining.length > 0) loads.set(orderId, remaining);
    else loads.delete(orderId);
  };
  setLoads([...getLoads(), load]);
  return {
    /**
     * For a load that has brought the whole order, which makes all earlier loads stale. Returns false if this load is
     * stale itself, since a later one was faster.
     */
    finish(): boolean {
      const position = getLoads().indexOf(load);
      if (position >= 0) setLoads(getLoads().slice(position + 1));
      return position >= 0;
    },
    /**
     * For a load that has failed, or has brought only a part of the order. Earlier loads still count. Returns the same
     * as `finish`.
     */
    remove(): boolean {
      const isCurrent = getLoads().includes(load);
      setLoads(getLoads().filter(other => other !== load));
      return isCurrent;
    },
  };
}

/** Returns the fields that change when an order becomes ready. Undefined if a later load of the order was faster. */
export async function loadReadyFields(
  wanted: Parameters<typeof getReadyToPickupOrderDetail>[0],
): Promise<ReadyToPickupFields | undefined> {
  const load = startLoad(wanted.orderId);
  const response = getReadyToPickupOrderDetail(wanted);
  const isCurrent = await response.then(load.remove, load.remove);
  return isCurrent ? response : undefined;
}
