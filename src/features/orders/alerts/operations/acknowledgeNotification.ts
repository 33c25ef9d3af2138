import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {toLogText} from '@/base/toLogText';
import {getSoundStatus} from '@/shared/alerts/soundStatus';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

type Row = {key: string; value: string};

/** A push message, or a message of the order channel in the same form. */
type Message = object & {data?: Record<string, string>};

/** Whether the app has handled an alert, or staff have pressed its notification. The server knows these texts. */
type Occasion = 'notificationhandler' | 'onNotificationOpen';

const responseShape = v.object({data: v.unknown()});

/** Reports an alert to the server, which keeps the reports to find out why an order was missed. */
const report =
  (message: object, orderId: string): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const [status = null, failure = null] = await execPromise(getSoundStatus());
    const data: Row[] = [
      {key: 'OMX_APP_ORDER_NOTIFICATION', value: toLogText(message)},
      {key: 'OMX_APP_ORDER_ID', value: orderId},
      {key: 'OMX_APP_USER_ID', value: String(selectUserId(getState()))},
      {key: 'OMX_APP_SOUND_LEVEL', value: JSON.stringify([status, failure])},
    ];
    return dispatch(actionsAcknowledgeNotification.acknowledgeNotification({data}));
  };

/** Tells the server that an order alert reached this device, and whether it could be heard. */
export const actionsAcknowledgeNotification = {
  /** Only sends the rows, which `report` makes. */
  acknowledgeNotification:
    (rows: {data: Row[]}): AppThunk<Promise<unknown>> =>
    async (_dispatch, _getState, {api}) =>
      read(responseShape, await api.acknowledgeNotification(rows)).data,

  /** Reports an order's alert. Never fails. */
  acknowledgeOrderNotification:
    (message: Message, from: Occasion = 'notificationhandler'): AppThunk<Promise<void>> =>
    async dispatch => {
      await execPromise(dispatch(report({from, data: message}, message.data?.orderId ?? '0')));
    },

  /** For the developer tools: reports an alert that hasn't happened. */
  acknowledgeTest: (): AppThunk<Promise<unknown>> => report({from: 'TEST TEST TEST'}, 'TESTORDERID'),

  /**
   * Reports an alert that has come in the background. Its data isn't nested under `data`, unlike in the other reports.
   */
  acknowledgeBackgroundNotification:
    (data: Record<string, string>): AppThunk<Promise<void>> =>
    async dispatch => {
      if (data.orderId) await execPromise(dispatch(report({...data, from: 'bgMessage'}, data.orderId)));
    },
};
