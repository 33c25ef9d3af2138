import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {hasEqualContent} from '@/base/mergeChanges';
import {isRefused} from '@/services/graphql/errors';
import {eventTries, type Try} from '../state/tries';
import type {AppThunk, RootState} from '../types';
import {NotSaved, readForUpdate} from './newestRecord';

// If the response to a request gets lost, the user saves again, which must not create a second record. So the store
// keeps each request as a *try* until its outcome is known. A try has created a record if the record didn't exist
// before the try, and has the same content as the request.

type ToRequest<Stored, Request> = (record: Stored, request: Request) => Request;

type NewForm<Stored, Request, Saved> = {
  /** The `useId()` of the form's component. Each opening of the form needs its own id. */
  formId: string;
  /**
   * Loads all records that one of these requests may have created. Must throw if it can't load all of them: otherwise,
   * a second record could be created.
   */
  read: (requests: Request[]) => AppThunk<Promise<Stored[]>>;
  /** The request for what the user has entered, without the photo. */
  edited: Request;
  /** Local address of the photo. Compared separately, since each upload gets another address on the server. */
  photo?: unknown;
  /** Returns the request that would create this record. Copy fields that `record` lacks from `request`. */
  toRequest: ToRequest<Stored, Request>;
  /**
   * Creates the record or, if an earlier try has already created it, changes this record (`created`). Throw `NotSaved`
   * if nothing was sent, and the user already knows why.
   */
  save: (created?: Stored) => AppThunk<Promise<Saved>>;
  /** Reloads the list behind the form after a failure, since the server may have created the record anyway. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/**
 * Returns the earlier tries that may have created this record:
 * - the tries of this form
 * - the tries of forms that the user has left after a failure, if the user has now entered the same again
 */
function findEarlierTries<Request extends object>(state: RootState, formId: string, edited: Request): Try<Request>[] {
  const isSameRequest = ({request}: Try<Request>) => hasEqualContent(request, edited);
  const triesByForm = Object.entries(state.tries as Record<string, Try<Request>[]>);
  return triesByForm.flatMap(([triedForm, tries]) => {
    if (triedForm === formId) return tries;
    // The user has left that form. If its last try had the same input as this form, the user wants the same record
    // again, which any of its tries may have created.
    const lastTry = tries.at(-1);
    const isTypedAgain = lastTry !== undefined && isSameRequest(lastTry);
    return isTypedAgain ? tries : tries.filter(isSameRequest);
  });
}

/** True if this try may have created the record. */
function isCreatedBy<Stored extends {id: unknown}, Request extends object>(
  record: Stored,
  {request, idsBefore}: Try<Request>,
  toRequest: ToRequest<Stored, Request>,
): boolean {
  const isNew = !idsBefore.includes(record.id);
  return isNew && hasEqualContent(toRequest(record, request), request);
}

/**
 * Compares the server's records with the earlier tries.
 * - `created`: a record that one of the tries has created
 * - `upToDate`: such a record, if all tries that may have created it had the input and the photo that the form has now
 */
function findCreated<Stored extends {id: unknown}, Request extends object>(
  records: Stored[],
  earlierTries: Try<Request>[],
  {edited, photo, toRequest}: {edited: Request; photo?: unknown; toRequest: ToRequest<Stored, Request>},
): {created?: Stored; upToDate?: Stored} {
  const creatorsOf = (record: Stored) => earlierTries.filter(each => isCreatedBy(record, each, toRequest));
  const createdRecords = records.filter(record => creatorsOf(record).length > 0);
  const hasPresentInput = (each: Try<Request>) =>
    hasEqualContent(each.request, edited) && hasEqualContent(each.photo, photo);
  return {
    created: createdRecords[0],
    upToDate: createdRecords.find(record => creatorsOf(record).every(hasPresentInput)),
  };
}

/**
 * Saves a new record, but creates it only once:
 * - If no earlier try has created it, `save()` creates it.
 * - If an earlier try has created it, and the user has changed the form since, `save(created)` changes the record.
 * - If the record is up to date already, nothing is sent, and the record is returned.
 */
export const createRecordOnce =
  <Stored extends {id: unknown}, Request extends object, Saved>({
    formId,
    read,
    edited,
    photo,
    toRequest,
    save,
    reload,
  }: NewForm<Stored, Request, Saved>): AppThunk<Promise<Saved | Stored>> =>
  async (dispatch, getState) => {
    const earlierTries = findEarlierTries(getState(), formId, edited);
    const readRecords = read([...earlierTries.map(({request}) => request), edited]);
    const reloadList = () => reload && fireAndForget(dispatch(reload()));
    /** Forgets the tries: otherwise, the next new record of this form would replace this one. */
    const finish = <Result>(result: Result) => {
      dispatch(eventTries.forget(formId));
      return result;
    };

    const records = await dispatch(readForUpdate(readRecords));
    const {created, upToDate} = findCreated(records, earlierTries, {edited, photo, toRequest});

    // `created` isn't one of these ids, since this try changes it. If the response gets lost, the next try has to find
    // the changed record.
    const idsBefore = records.filter(record => record !== created).map(({id}) => id);
    const currentTry = {request: edited, photo, idsBefore};
    // Moves the tries of left forms to this form, so that `finish` forgets them, too.
    dispatch(eventTries.keep({formId, tries: [...earlierTries, currentTry]}));
    const forgetCurrentTry = () => dispatch(eventTries.keep({formId, tries: earlierTries}));
    if (upToDate) {
      reloadList();
      return finish(upToDate);
    }
    try {
      return finish(await dispatch(save(created)));
    } catch (failure) {
      if (failure instanceof NotSaved) {
        forgetCurrentTry();
        throw failure;
      }
      reloadList();
      if (isRefused(failure)) {
        // If the network has sent the request twice, the server has created the record, and refuses the second request.
        const [recordsNow = []] = await execPromise(dispatch(readRecords));
        const createdNow = recordsNow.find(record => isCreatedBy(record, currentTry, toRequest));
        if (createdNow) return finish(createdNow);
        forgetCurrentTry();
      }
      throw failure;
    }
  };
