import {shelf, type World} from './world';

const shelves = shelf((): Map<number, unknown[]> => new Map());

/** Answers to the survey by business id. An empty list: the business hasn't answered yet. Absent: it has no survey. */
export const surveysOf = (world: World) => shelves(world);

/** Opens a survey for the business. */
export const askForOpinion = (world: World, businessId: number) => void surveysOf(world).set(businessId, []);
