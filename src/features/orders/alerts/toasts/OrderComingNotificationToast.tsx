import {useEffect} from 'react';
import {runWithUnsavedCheck} from '@/base/navigate';
import {openOrdersForNotices} from '@/features/orders/order/todaysOrders';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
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

type RowProps = {
  text: string;
  entries: NotificationEntry[];
  category: string;
  /** Whether the orders may be of other branches than the one being managed. */
  opensAllBranches?: boolean;
  /** Takes all of the row's entries out of the queue. */
  clear: () => void;
};

function Row({text, entries, category, opensAllBranches = false, clear}: RowProps) {
  const dispatch = useAppDispatch();
  const open = () => {
    trackToastAction(category);
    const state = getStore().getState();
    // A terminal stands where its list is: that one stays at its branch.
    const staysAtBranch = opensAllBranches && state.branch.id !== ALL_BRANCHES && hasPrinter();
    // No list shows the orders of the app's other mode. They open one by one, and first what waits for staff.
    const unlisted = entries.find(
      ({data}) => staysAtBranch || businessSelectors.isOfOtherMode(state, data?.restaurantId),
    );
    const forget = (seen: NotificationEntry[]) =>
      dispatch(actionsNotification.removeLocalNotifications((_, entry) => seen.includes(entry)));
    const single = unlisted && (entries.find(({data}) => !data?.isAutoAccept) ?? unlisted);
    const [first, ...others] = single ? [single] : entries;
    if (first && others.length === 0) {
      return runWithUnsavedCheck(
        () => first.onPress?.(),
        () => forget([first]),
      );
    }
    // The list opens at one tab. What a table has added to an accepted order isn't among the new ones.
    const waiting = entries.filter(({data}) => !knownOrder(data?.orderId ?? 0).isAccepted);
    runWithUnsavedCheck(
      // It may be open for another branch.
      () => openOrdersForNotices(entries, {resetBranch: opensAllBranches}),
      () => forget(waiting.length > 0 ? waiting : entries),
    );
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      icon={<Icon name="Bell" color={Orange[600]} />}
      isSaid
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
  // Shown to another restaurant, it counts anew.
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

/** Which of the two have room. */
type Props = {orderInRestaurantVisible: boolean; orderOtherRestaurantVisible: boolean};

/** New orders: those of the business being managed apart from those of other branches. */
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
