import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {isSignedIn} from './businessOfOrder';

/** By which road the app has learned of each order. "push": in the background, where it accepts nothing. */
type News = Map<number, 'event' | 'push' | 'look'>;

type Known = {
  userId?: number;
  /** New orders. */
  arrivals: News;
  /** Orders to which guests have added something that nobody has accepted yet. */
  additions: News;
  /** Orders of cloud kitchens that have gone into preparation. */
  preparations: News;
  /** The accepted orders of the last look. */
  accepted?: Set<number>;
};
const nothing = (): Known => ({arrivals: new Map(), additions: new Map(), preparations: new Map()});
let known = nothing();

/** What the user knows. Whoever signs in next has heard of nothing yet, nor of what comes at the login. */
export function selectKnown(): Known {
  if (!isSignedIn()) return nothing();
  const userId = selectUserId(getStore().getState());
  if (userId && known.userId && userId !== known.userId) known = nothing();
  known.userId ??= userId;
  return known;
}

/**
 * A sign-out silences what waits, and takes its notices and the queued tickets away: whoever comes next, the same user
 * too, hears of it anew.
 */
export function forgetNews() {
  if (known.userId && !isSignedIn()) known = nothing();
}

/** Gives false when a look was faster, and has seen to the order. */
function note(news: News, orderId: number): boolean {
  const wasFound = news.get(orderId) === 'look';
  news.set(orderId, 'event');
  return !wasFound;
}

/** Each notes an event, and tells whether there is still something to do for it. */
export const noteArrival = (orderId: number) => note(selectKnown().arrivals, orderId);
export const noteAddedItems = (orderId: number) => note(selectKnown().additions, orderId);
export const notePreparation = (orderId: number) => note(selectKnown().preparations, orderId);

/** The same for a look, which leaves to the events what they have told. */
export const noteMissed = (news: News, orderId: number) => !news.has(orderId) && Boolean(news.set(orderId, 'look'));

/** Notes what the system has rung for. The app itself still owes the order its acceptance. */
export function notePush(orderId: number) {
  const {arrivals} = selectKnown();
  if (!arrivals.has(orderId)) arrivals.set(orderId, 'push');
}

/** Whether the look that asks has to see to that acceptance. */
export function takePushed(orderId: number): boolean {
  const {arrivals} = selectKnown();
  const isOwed = arrivals.get(orderId) === 'push';
  if (isOwed) arrivals.set(orderId, 'look');
  return isOwed;
}

export const hasAddedItems = (orderId: number) => selectKnown().additions.has(orderId);

/** Staff have accepted them. What is added after that is news. Gives false when there were none. */
export const forgetAddedItems = (orderId: number) => selectKnown().additions.delete(orderId);
