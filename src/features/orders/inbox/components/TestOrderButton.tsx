/*
 * Draws a button that asks the server for a test order. A press reads the chosen branch from the
 * store, sends the mutation, notes the id of the new order in `ownTestOrderIds` and then tells the
 * parent through `onCreated`. A failure ends in `showCreateFailure`, which offers two ways out for
 * the status 400 and hands other failures to `showFailure`.
 */
import {ActivityIndicator, StyleSheet} from 'react-native';
import {navigate} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {useOrderList} from '@/features/orders/order/useOrderList';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {openMenu} from '@/shared/menu/openMenu';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {required} from '@/store/serverAnswer';
import {ALL_BRANCHES} from '@/store/state/branch';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius} from '@/ui/tokens';

/** Opens the settings, where staff can switch the test mode off. */
const openSettings = () => {
  // Reads the mode at the moment of the press. If the test mode has gone off while the alert was
  // open, the press doesn't navigate.
  if (getStore().getState().userSettings.value?.testingMode) navigate('settings');
};

/** Shows why there is no test order. The status 400 means that the shop has no menu yet. */
function showCreateFailure(failure: unknown) {
  // The status is compared as text, so a number 400 would take the general path.
  if (!(failure instanceof THandleErrorResponse) || failure.statusCode !== '400') {
    showFailure(failure);
    return;
  }
  getStore().dispatch(
    actionsAlert.setCustomAlert(t('error.error'), t('order.error_description'), [
      {text: t('order.close_testmode'), onPress: openSettings},
      {text: t('order.add_menu'), onPress: openMenu},
    ]),
  );
}

/** Creates a test order for the chosen branch. If staff look at all branches, the server chooses one. */
export function TestOrderButton({onCreated}: {onCreated: () => void}) {
  const [, isFetching] = useOrderList();
  const [create, isCreating] = useOneAtATime(async () => {
    // The button gets no `disabled` prop while it shows the spinner, so this check makes a press
    // do nothing while the list loads.
    if (isFetching) return;
    const {id} = getStore().getState().branch;
    try {
      // `ALL_BRANCHES` marks a choice and is not the id of a branch, so it must not reach the
      // server.
      const businessId = id === ALL_BRANCHES ? undefined : id;
      const response = await getGraphqlSdk().createTestOrder({in: {businessId}}, {showDefaultAlert: false});
      const {data} = required(response.createTestOrder);
      // Comes before `onCreated`, so that whatever the parent starts there already finds the id.
      if (data?.foodOrder) ownTestOrderIds.add(data.foodOrder.id);
      onCreated();
    } catch (failure) {
      showCreateFailure(failure);
    }
  });
  const isBusy = isCreating || isFetching;
  return (
    <TouchableOpacity
      aria-busy={isBusy}
      accessibilityLabel={t('order.test_add_order')}
      onPress={() => create()}
      style={styles.button}
      testID="orderList_testOrder"
    >
      {isBusy ? (
        <ActivityIndicator color={Gray.white} />
      ) : (
        <AppText fontSize="S16" fontWeight="Medium" color={Gray.white} textAlign="center">
          {t('order.test_add_order')}
        </AppText>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minHeight: 48,
    margin: 8,
    padding: 10,
    borderRadius: Radius.R8,
    backgroundColor: Orange[600],
    elevation: 2,
  },
});
