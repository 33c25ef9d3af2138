import {createContext, type ReactNode, useContext, useState} from 'react';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {getStore} from '@/store/current';
import {getStorage} from '@/store/deviceStorage';
import {useAppDispatch} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {isMart} from '@/store/mart';
import {actionsStorage} from '@/store/operations/storage';
import type {RootState} from '@/store/types';
import {changeOrderUnlessBusy} from '../changeOrderUnlessBusy';
import {actionsOrder} from '../operations/order';

import {type ConfirmationTrackers, ReadyToPickupConfirmationPopup} from './ReadyToPickupConfirmationPopup';

type Order = Pick<ListedOrder, 'id' | 'orderId' | 'customerType' | 'orderPlacedTime'>;

/** Marks an order as ready, sometimes after a question. Resolves when that is done or declined. Never fails. */
type MarkReady = (order: Order, trackers?: ConfirmationTrackers) => Promise<void>;

const ReadyToPickupOrderContext = createContext<{markOrderAsReadyToPickup: MarkReady}>({
  markOrderAsReadyToPickup: async () => {},
});

export const useReadyToPickupOrder = () => useContext(ReadyToPickupOrderContext);

const DO_NOT_SHOW_KEY = 'lastDoNotShowReadyToPickupConfirmationTime';

/** Reads the device's storage, since the store loses this setting at a restart. */
async function isSilencedToday() {
  const silenced = await getStorage(DO_NOT_SHOW_KEY);
  const isTime = typeof silenced === 'number' || typeof silenced === 'string';
  return isTime && !dateLib(silenced).isBefore(dateLib(), 'day');
}

/** True if the user has to confirm: an order that has just come in is hardly ready, and the press can't be undone. */
async function mustConfirm({customerType, orderPlacedTime}: Order) {
  const age = Date.now() - (orderPlacedTime ?? 0);
  return (
    !isMart() &&
    customerType === CUSTOMER_TYPE.DELIVERY &&
    age > 0 &&
    Math.trunc(age / 1000) < getRemoteConfigValue('showReadyToPickupConfirmationPopupWithinSeconds') &&
    !(await isSilencedToday())
  );
}

/** True if the order can become ready. False if neither the store's open order nor its lists have it. */
function canBecomeReady({orderDetail, orders}: RootState, {id}: Order) {
  const newest = orderDetail.value?.id === id ? orderDetail.value : findOrderInLists(orders, id);
  return newest !== undefined && getIsReadyToPickupAble(newest);
}

/** Calls `onEnd` when the order can't become ready any more. Returns a function that stops watching the order. */
function watchOrder(order: Order, onEnd: () => void) {
  const {getState, subscribe} = getStore();
  if (!canBecomeReady(getState(), order)) return () => {};
  return subscribe(() => {
    if (!canBecomeReady(getState(), order)) onEnd();
  });
}

type Question = {
  order: Order;
  trackers?: ConfirmationTrackers;
  /** Closes the question, and resolves the promise of `ask`. */
  end: () => void;
};

/** Asks the user to confirm presses on the ready buttons in `children`, if `mustConfirm`. */
export function ReadyToPickupOrderProvider({children}: {children: ReactNode}) {
  const dispatch = useAppDispatch();
  const [question, setQuestion] = useState<Question>();

  const setReady = ({id}: Order) =>
    execPromise(
      changeOrderUnlessBusy(id, () => dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.READY_TO_PICK_UP}))),
    );

  const ask = (order: Order, trackers?: ConfirmationTrackers) =>
    new Promise<void>(resolve => {
      const end = () => {
        stopWatching();
        // The question about the next order may be open when a slow change of this one ends.
        setQuestion(open => (open?.end === end ? undefined : open));
        resolve();
      };
      // The order may become ready elsewhere, or be cancelled, while another page covers the question.
      const stopWatching = watchOrder(order, end);
      setQuestion({order, trackers, end});
    });

  const [contextValue] = useState(() => ({
    markOrderAsReadyToPickup: async (order: Order, trackers?: ConfirmationTrackers) => {
      await ((await mustConfirm(order)) ? ask(order, trackers) : setReady(order));
    },
  }));

  const close = (isSilenced: boolean) => {
    if (isSilenced) fireAndForget(dispatch(actionsStorage.set(DO_NOT_SHOW_KEY, Date.now())));
    question?.end();
  };

  const confirm = async (isSilenced: boolean) => {
    if (question) await setReady(question.order);
    close(isSilenced);
  };

  return (
    <ReadyToPickupOrderContext value={contextValue}>
      {question && (
        <ReadyToPickupConfirmationPopup
          key={question.order.id}
          order={question.order}
          onClose={close}
          onConfirm={confirm}
          {...question.trackers}
        />
      )}
      {children}
    </ReadyToPickupOrderContext>
  );
}
