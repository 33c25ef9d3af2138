import {shelf, type World} from './world';

const shelves = shelf((): Map<number, unknown[]> => new Map());

/** The businesses that the platform asks how content they are, each with the answers that it has given. */
export const surveysOf = (world: World) => shelves(world);

export const askForOpinion = (world: World, businessId: number) => void surveysOf(world).set(businessId, []);
