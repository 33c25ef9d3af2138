import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isSame} from '@/base/mergeChanges';
import {isRefused} from '@/services/graphql/errors';
import {eventTries, type Try} from '../state/tries';
import type {AppThunk, RootState} from '../types';
import {NotSaved, readForUpdate} from './newestRecord';

type NewForm<Stored, Request, Saved> = {
  /** Id of the open form: the `useId()` of its component. Each opening of the form needs its own id. */
  form: string;
  /**
   * Loads all records among which the result of one of these requests could be. Must fail if a part of them doesn't load:
   * with a missing record, `createRecordOnce` would create a second one.
   */
  read: (requests: Request[]) => AppThunk<Promise<Stored[]>>;
  /** The request for the present input of the form, without the photo. */
  edited: Request;
  /** Local address of the form's photo. Not a part of `edited`, since the server stores each upload at a new address. */
  photo?: unknown;
  /** Returns the request that would create this record. Copy fields that the server doesn't return from `request`. */
  untouched: (record: Stored, request: Request) => Request;
  /**
   * Creates the record, or changes `made`, the record that an earlier try has created. Throws `NotSaved` if nothing was sent
   * and the user has been told why.
   */
  save: (made?: Stored) => AppThunk<Promise<Saved>>;
  /** Reloads the list behind the form. Called after a failure, since the record may have been created all the same. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/**
 * Returns the earlier tries that may have made the record of this form. These are all tries of the form itself, and tries
 * with the same request of forms that the user has left after a failure.
 */
function findEarlierTries<Request extends object>(state: RootState, form: string, edited: Request): Try<Request>[] {
  const isSameRequest = ({request}: Try<Request>) => isSame(request, edited);
  const triesByForm = Object.entries(state.tries as Record<string, Try<Request>[]>);
  return triesByForm.flatMap(([triedForm, tries]) => {
    const isThisForm = triedForm === form;
    // If a left form ended with this request, the user means the same record, and also the earlier tries were for it.
    const isTypedAgain = tries.slice(-1).some(isSameRequest);
    return isThisForm || isTypedAgain ? tries : tries.filter(isSameRequest);
  });
}

/**
 * Creates the record of a form, and only once if the user saves again after a lost response: a record that is new since an
 * earlier try, and equals its request, is the result of this try. Returns the saved record, or the one found.
 */
export const createRecordOnce =
  <Stored extends {id: unknown}, Request extends object, Saved>({
    form,
    read,
    edited,
    photo,
    untouched,
    save,
    reload,
  }: NewForm<Stored, Request, Saved>): AppThunk<Promise<Saved | Stored>> =>
  async (dispatch, getState) => {
    const earlierTries = findEarlierTries(getState(), form, edited);
    const isResultOf = (record: Stored, {request, idsBefore}: Try<Request>) => {
      const isNew = !idsBefore.includes(record.id);
      return isNew && isSame(untouched(record, request), request);
    };
    const readRecords = read([...earlierTries.map(({request}) => request), edited]);
    const reloadList = () => reload && fireAndForget(dispatch(reload()));
    const finish = <Result>(result: Result) => {
      // Otherwise the next save of a new record would change this one, as the result of an earlier try.
      dispatch(eventTries.forget(form));
      return result;
    };

    const records = await dispatch(readForUpdate(readRecords));
    const results = records.filter(record => earlierTries.some(each => isResultOf(record, each)));
    const outdatedTries = earlierTries.filter(each => !isSame(each.request, edited) || !isSame(each.photo, photo));
    const upToDate = results.find(record => !outdatedTries.some(each => isResultOf(record, each)));
    const [made] = results;
    const idsBefore = records.filter(record => record !== made).map(({id}) => id);
    const currentTry = {request: edited, photo, idsBefore};
    // This moves the tries of left forms to this form, so `finish` forgets them, too.
    dispatch(eventTries.keep({form, tries: [...earlierTries, currentTry]}));
    if (upToDate) {
      reloadList();
      return finish(upToDate);
    }
    try {
      return finish(await dispatch(save(made)));
    } catch (failure) {
      if (!(failure instanceof NotSaved)) reloadList();
      if (isRefused(failure)) {
        // The network may have sent the request twice. Then the server has made the record, and refuses the second request.
        const [recordsNow = []] = await execPromise(dispatch(readRecords));
        const madeNow = recordsNow.find(record => isResultOf(record, currentTry));
        if (madeNow) return finish(madeNow);
      }
      const isNothingMade = failure instanceof NotSaved || isRefused(failure);
      if (isNothingMade) dispatch(eventTries.keep({form, tries: earlierTries}));
      throw failure;
    }
  };
