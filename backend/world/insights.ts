import {shelf, type World} from './world';

/** Places for the platform's hints. */
export const insightForms = ['POPUP', 'TOP', 'BOTTOM'] as const;
export type InsightForm = (typeof insightForms)[number];

/** `shelves(world)` returns the present hints, by business id. */
const shelves = shelf(() => new Map<number, {id: string; type: InsightForm}>());

export const insightOf = (world: World, businessId: number) => shelves(world).get(businessId);

export function hint(world: World, businessId: number, type: InsightForm) {
  const id = `hint-${Number(insightOf(world, businessId)?.id.slice('hint-'.length) ?? 0) + 1}`;
  shelves(world).set(businessId, {id, type});
}
