import {navigationRef} from './navigate';
import {whileWanted} from './whileWanted';

/**
 * What a press asks first, to go on from the page in front: when another one lies there by the answer, such as a new
 * order, nothing opens over it, and no failure shows. A change needs to be told wherever staff are: leave it outside.
 */
export function failIfPageChanges<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const inFront = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.key;
  const page = inFront();
  return whileWanted(() => inFront() === page, 'Another page is in front by now', ask);
}
