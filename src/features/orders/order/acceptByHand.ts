import {execPromise} from '@/base/execPromise';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {note} from '@/shared/orders/knownOrders';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {runWithSavedProgress} from '@/shared/orders/savedProgress';
import {getStore} from '@/store/current';
import {type Accepted, accept, getProgressText, isStillOwed} from './acceptance';
import {tellNotAccepted} from './acceptLaterAlert';

/**
 * Accepts an order since staff have pressed the button, and calls `onAccepted`. If a colleague or the customer was
 * faster, or the server can't accept the order now, tells staff so, and fails.
 */
export function acceptByHand<Result>(order: OrderDetail, onAccepted: (accepted: Accepted) => Result): Promise<Result> {
  const ids = idsOf(order);
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  note(ids, {isPressed: true, acceptance: 'under way'});
  const work = async () => {
    const [accepted, failure] = await execPromise(accept(ids));
    if (!accepted) {
      // After a sign-out, the acceptance goes on at the next sign-in. If the same user is back already, note the press
      // again, since the sign-out has deleted that note.
      if (isStillSignedIn()) {
        note(ids, {isPressed: true});
        dispatch(tellNotAccepted(order, isStillOwed(ids) ? undefined : failure));
      }
      throw failure;
    }
    if (accepted.refusal) throw accepted.refusal;
    return onAccepted(accepted);
  };
  return runWithSavedProgress(ids, work, getProgressText(ids, true));
}
