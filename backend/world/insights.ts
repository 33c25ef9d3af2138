import {shelf, type World} from './world';

export const insightForms = ['POPUP', 'TOP', 'BOTTOM'] as const;
export type InsightForm = (typeof insightForms)[number];

/** `shelves(world)` returns the platform's hints for shops, by business id. */
const shelves = shelf(() => new Map<number, {id: string; type: InsightForm}>());

/** Returns the platform's present hint for a business. */
export const insightOf = (world: World, businessId: number) => shelves(world).get(businessId);

export function hint(world: World, businessId: number, type: InsightForm) {
  const id = `hint-${Number(insightOf(world, businessId)?.id.slice('hint-'.length) ?? 0) + 1}`;
  shelves(world).set(businessId, {id, type});
}
