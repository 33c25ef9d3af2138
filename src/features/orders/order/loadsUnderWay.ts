import {getReadyToPickupOrderDetail, type ReadyToPickupFields} from '@/shared/orders/orderRecord';

/** By order, in the order in which they started. */
const loads = new Map<number, symbol[]>();

export const isLoading = (orderId: number) => loads.has(orderId);

/** Keeps an early answer that comes late from putting an order back to how it was. */
export function startLoad(orderId: number) {
  const load = Symbol();
  const underWay = () => loads.get(orderId) ?? [];
  const keep = (rest: symbol[]) => {
    if (rest.length > 0) loads.set(orderId, rest);
    else loads.delete(orderId);
  };
  keep([...underWay(), load]);
  return {
    /** False when a load that started later has been answered already. */
    finish(): boolean {
      const position = underWay().indexOf(load);
      if (position >= 0) keep(underWay().slice(position + 1));
      return position >= 0;
    },
    /** It failed, or brought only a part: what started earlier may still come. */
    leave(): boolean {
      const isNewest = underWay().includes(load);
      keep(underWay().filter(other => other !== load));
      return isNewest;
    },
  };
}

/** What an order becomes ready with. Nothing when a load that started later has been answered already. */
export async function loadReadyFields(
  wanted: Parameters<typeof getReadyToPickupOrderDetail>[0],
): Promise<ReadyToPickupFields | undefined> {
  const load = startLoad(wanted.orderId);
  const answer = getReadyToPickupOrderDetail(wanted);
  const isNewest = await answer.then(load.leave, load.leave);
  return isNewest ? answer : undefined;
}
