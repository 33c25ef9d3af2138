import {mergeChanges} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {selectApiError} from '@/services/api/state/errorPopup';
import {showFailure} from '@/services/graphql/showFailure';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** The record was not saved, and the user knows why. */
class NotRead extends Error {}

/** A record right before it is changed. Where it can't be read, or is gone, it tells so and fails. */
export const readNewest =
  <Stored>(read: Read<Stored>): AppThunk<Promise<Stored>> =>
  async (dispatch, getState) => {
    try {
      return required(await dispatch(read));
    } catch (failure) {
      if (failure instanceof NoResult) {
        dispatch(actionsAlert.setCustomAlert(t('error.gone.title'), t('error.gone.message')));
      } else if (!selectApiError(getState())) {
        // Some operations tell it by themselves.
        showFailure(failure);
      }
      throw new NotRead();
    }
  };

type Form<Stored, Request> = {
  read: Read<Stored>;
  /** The record as it was when the form was filled. */
  opened: Stored;
  /** What the form sends by itself. */
  edited: Request;
  /** What it would send of a record that nobody has touched in it. */
  untouched: (record: Stored) => Request;
};

/**
 * The way in which a form saves a record that others change, too: what it left alone goes out as the server has it by
 * now. Gives what is to be sent, and the newest record. Check what was typed before.
 */
export const mergeIntoNewest =
  <Stored, Request>({
    read,
    opened,
    edited,
    untouched,
  }: Form<Stored, Request>): AppThunk<Promise<{request: Request; newest: Stored}>> =>
  async dispatch => {
    const newest = await dispatch(readNewest(read));
    return {request: mergeChanges(untouched(opened), edited, untouched(newest)), newest};
  };
