import {useEffect} from 'react';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {isHiddenByTestMode} from '@/shared/orders/isHiddenByTestMode';
import {knownOrder} from '@/shared/orders/knownOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ALL_BRANCHES} from '@/store/state/branch';
import {useRestaurantId} from '@/store/useRestaurant';
import {Icon} from '@/ui/Icon';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray, Orange} from '@/ui/tokens';
import {trackToastAction} from './trackToastAction';

/**
 * Returns the order that a press on the row opens. Undefined if the press opens the list of new orders.
 * `opensAllBranches`: the list would show the orders of all branches.
 */
function getOrderToOpen(entries: NotificationEntry[], opensAllBranches: boolean): NotificationEntry | undefined {
  if (entries.length === 1) return entries[0];
  const state = getStore().getState();
  // A terminal prints the tickets of the branch in its list. So on a terminal, the list mustn't change to all branches.
  const mustKeepBranch = opensAllBranches && state.branch.id !== ALL_BRANCHES && hasPrinter();
  // The app shows either restaurants or cloud kitchens. The list leaves out the orders of the other kind and, in test
  // mode, the orders of customers.
  const isUnlisted = ({data}: NotificationEntry) =>
    businessSelectors.isOfOtherMode(state, data?.restaurantId) || isHiddenByTestMode(state, data?.orderId);
  const unlisted = mustKeepBranch ? entries[0] : entries.find(isUnlisted);
  if (!unlisted) return undefined;
  // The list can't show all of these orders, so each press opens one of them. Orders that staff have to accept come
  // first.
  return entries.find(({data}) => !data?.isAutoAccept) ?? unlisted;
}

type RowProps = {
  text: string;
  entries: NotificationEntry[];
  category: string;
  /** True if the orders may belong to other branches than the managed one. */
  opensAllBranches?: boolean;
  /** Removes all notices of this row. */
  clear: () => void;
};

function Row({text, entries, category, opensAllBranches = false, clear}: RowProps) {
  const dispatch = useAppDispatch();
  const removeNotices = (seen: NotificationEntry[]) =>
    dispatch(actionsNotification.removeLocalNotifications((_, entry) => seen.includes(entry)));
  const openOrder = (entry: NotificationEntry) =>
    runWithUnsavedCheck(
      () => entry.onPress?.(),
      () => removeNotices([entry]),
    );
  const openList = () => {
    // The list opens on the tab with the new orders, if there are any. Keep the notices of accepted orders then, since
    // staff don't see these orders on that tab.
    const waiting = entries.filter(({data}) => !knownOrder(data?.orderId ?? 0).isAccepted);
    runWithUnsavedCheck(
      () => openTodaysOrders({areAccepted: waiting.length === 0, resetBranch: opensAllBranches}),
      () => removeNotices(waiting.length > 0 ? waiting : entries),
    );
  };
  const open = () => {
    trackToastAction(category);
    const order = getOrderToOpen(entries, opensAllBranches);
    if (order) openOrder(order);
    else openList();
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      icon={<Icon name="Bell" color={Orange[600]} />}
      isAnnounced
      onDismiss={clear}
      onPress={open}
      testID="notification_toast_newOrder"
      text={text}
    />
  );
}

const otherBranches = 'newOrderOtherBranchToast';

function OtherBranchesRow({entries}: {entries: NotificationEntry[]}) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  // Track this again for each managed restaurant.
  useEffect(() => trackToastAction(otherBranches, 'impress'), [restaurantId]);

  const branches = new Set(entries.map(({data}) => data?.restaurantId));
  const title = branches.size === 1 ? 'titleAnotherOneBranch' : 'titleAnotherManyBranch';
  return (
    <Row
      category={otherBranches}
      clear={() => branches.forEach(id => dispatch(actionsNotification.removeLocalNotificationByRestaurantId(id)))}
      entries={entries}
      opensAllBranches
      text={t(`notification.order.incomingRevamp.${title}`, {count: entries.length})}
    />
  );
}

/** Which of the two rows may show: the one for the managed business, and the one for all other branches. */
type Props = {orderInRestaurantVisible: boolean; orderOtherRestaurantVisible: boolean};

/** The notices of new orders, in two rows: for the managed business, and for all other branches. */
export function OrderComingNotificationToast({orderInRestaurantVisible, orderOtherRestaurantVisible}: Props) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const entries = useAppSelector(state => state.notification.localNotification);
  const textFor = ({length}: NotificationEntry[]) => t('notification.order.incoming.title', {count: length});

  if (!restaurantId) {
    const clear = () => {
      dispatch(actionsNotification.resetLocalNotification());
      dispatch(actionsNotification.setShowNotification(false));
    };
    return (
      orderOtherRestaurantVisible && (
        <Row category="newOrderToast" clear={clear} entries={entries} opensAllBranches text={textFor(entries)} />
      )
    );
  }

  const isOwn = ({data}: NotificationEntry) => data?.restaurantId === restaurantId;
  const own = entries.filter(isOwn);
  return (
    <>
      {orderInRestaurantVisible && (
        <Row
          category="newOrderToast"
          clear={() => dispatch(actionsNotification.removeLocalNotificationByRestaurantId(restaurantId))}
          entries={own}
          text={textFor(own)}
        />
      )}
      {orderOtherRestaurantVisible && <OtherBranchesRow entries={entries.filter(entry => !isOwn(entry))} />}
    </>
  );
}
