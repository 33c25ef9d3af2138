import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {toLogText} from '@/base/toLogText';
import {getSoundStatus} from '@/shared/alerts/soundStatus';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

type Row = {key: string; value: string};

/** An incoming message as it came, with whatever else its service put into it. */
type Alert = object & {data?: Record<string, string>};

/** By which road the alert reached the app, in the server's words. */
export type Origin = 'notificationhandler' | 'onNotificationOpen';

const answered = v.object({data: v.unknown()});

/** The server keeps these to find out why an order was missed. */
const report =
  (alert: object, orderId: string): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const [status = null, failure = null] = await execPromise(getSoundStatus());
    const data: Row[] = [
      {key: 'OMX_APP_ORDER_NOTIFICATION', value: toLogText(alert)},
      {key: 'OMX_APP_ORDER_ID', value: orderId},
      {key: 'OMX_APP_USER_ID', value: String(selectUserId(getState()))},
      {key: 'OMX_APP_SOUND_LEVEL', value: JSON.stringify([status, failure])},
    ];
    return dispatch(actionsAcknowledgeNotification.acknowledgeNotification({data}));
  };

/** Tells the server that an order alert reached this device, and whether it could be heard. */
export const actionsAcknowledgeNotification = {
  acknowledgeNotification:
    (rows: {data: Row[]}): AppThunk<Promise<unknown>> =>
    async (_dispatch, _getState, {api}) =>
      read(answered, await api.acknowledgeNotification(rows)).data,

  /** Never fails: an alert doesn't depend on it. */
  acknowledgeOrderNotification:
    (alert: Alert, from: Origin = 'notificationhandler'): AppThunk<Promise<void>> =>
    async dispatch => {
      await execPromise(dispatch(report({from, data: alert}, alert.data?.orderId ?? '0')));
    },

  /** For the developer tools: tells the server of an alert that never was. */
  acknowledgeTest: (): AppThunk<Promise<unknown>> => report({from: 'TEST TEST TEST'}, 'TESTORDERID'),

  /** What came while no screen was in front is reported in a form of its own. */
  acknowledgeBackgroundNotification:
    (data: Record<string, string>): AppThunk<Promise<void>> =>
    async dispatch => {
      if (data.orderId) await execPromise(dispatch(report({...data, from: 'bgMessage'}, data.orderId)));
    },
};
