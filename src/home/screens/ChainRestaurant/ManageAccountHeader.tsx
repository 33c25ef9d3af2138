/*
 * Draws the top of the list of branches: a row of round account buttons, the title of the list,
 * and a card that opens the orders of all branches together. Permissions, the type of business and
 * a remote version setting decide which of the buttons appear, while those for adding a branch and
 * for the settings have no condition. The staff button either goes straight to `manageStaff` or
 * hands the choice of a group back to the parent through `onSelectNamespace`.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {openOrdersForNotices} from '@/features/orders/order/todaysOrders';
import {t} from '@/i18n/i18n';
import {manageStaff} from '@/shared/namespaces/manageStaff';
import {useSignup} from '@/shared/shop/useSignup';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionEveryNamespaces} from '@/store/permissionSelectors';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import {cellWidth} from '../../iconGrid';
import {EmployeeIcon, OrderHistoryIcon, SettingIcon} from '../../icons';
import {branchCardStyles} from './branchCards';

type Props = {
  /** Groups of shops whose staff the user may manage. */
  namespaces: Namespace[];
  /** Called if the user has to choose one of several groups. */
  onSelectNamespace: () => void;
};

/** Above the list of branches: buttons for the account, and for the orders of all branches. */
export function ManageAccountHeader({namespaces, onSelectNamespace}: Props) {
  const dispatch = useAppDispatch();
  // Both permissions go through the check over every namespace, because the pages behind these
  // buttons cover all branches and not a single one.
  const maySeeHistory = useAppSelector(state => hasPermissionEveryNamespaces(state, 'ONLINEORDER_HISTORY'));
  const maySeeAllOrders = useAppSelector(
    state => state.businessType === BUSINESS_TYPE.FOOD && hasPermissionEveryNamespaces(state, 'ONLINEORDER_VIEW'),
  );
  // `String` makes sure that the version check gets text, whatever type the remote value has. The
  // hook runs on each render, so a new remote value can show or hide the button.
  const isStaffPageOn = isVersionAllowed(String(useRemoteConfigValue('employeeAllowVersion')));
  // The callback given to `useSignup` tracks the click. The button itself only calls `addBranch`,
  // so the event belongs here and not in `onPress`.
  const {onSignup: addBranch} = useSignup(() =>
    customTrackEvent({ec: 'addBranchButton', ea: EVENT_ACTION.click, el: 'manageBranch'}),
  );
  // Splits the list to tell three cases apart. With no group, `namespace` is undefined and the
  // staff button is hidden. With one, `others` is empty and the press opens that group. With
  // three, `others` has two entries, so the user has to choose.
  const [namespace, ...others] = namespaces;

  return (
    <View>
      <View style={styles.buttons}>
        {maySeeHistory && (
          <AccountButton
            icon={<OrderHistoryIcon />}
            onPress={() => {
              trackEvent('order_history_all_pressed');
              navigate('orderHistory');
            }}
            testID="chainRestaurant_orderHistory"
            text={t('order_history.title')}
          />
        )}
        {isStaffPageOn && namespace && (
          <AccountButton
            icon={<EmployeeIcon />}
            onPress={() => (others.length > 0 ? onSelectNamespace() : dispatch(manageStaff(namespace)))}
            testID="chainRestaurant_employee"
            text={t('employee.title')}
          />
        )}
        <AccountButton
          icon={<Icon name="AddSquare" width={48} height={48} color={Orange[600]} />}
          onPress={() => void addBranch()}
          testID="chainRestaurant_addBranch"
          text={t('branch.addBranch')}
        />
        <AccountButton
          icon={<SettingIcon />}
          onPress={() => navigate('settings', {mainSetting: true})}
          testID="chainRestaurant_settings"
          text={t('settings.title')}
        />
      </View>

      <AppText role="heading" fontSize="S18" fontWeight="Bold" style={styles.title}>
        {t('select_branch')}
      </AppText>
      {maySeeAllOrders && (
        <TouchableOpacity
          onPress={() => {
            trackEvent('today_order_all_pressed');
            // Reads the notifications at the moment of the press. A selector would render the
            // header again at each new notification, although nothing in it shows them.
            openOrdersForNotices(getStore().getState().notification.localNotification);
          }}
          style={branchCardStyles.card}
          testID="chainRestaurant_allOrders"
        >
          <View style={branchCardStyles.texts}>
            <AppText fontSize="S16" fontWeight="Bold">
              {t('branch.order_all')}
            </AppText>
            <AppText color={Gray[650]}>{t('branch.all')}</AppText>
          </View>
          <RightArrow />
        </TouchableOpacity>
      )}
    </View>
  );
}

type ButtonProps = {icon: ReactNode; text: string; onPress: () => void; testID: string};

/**
 * The fixed `cellWidth` keeps the buttons in equal columns however long their texts are. A long
 * text wraps to a second line and is then cut off.
 */
const AccountButton = ({icon, text, onPress, testID}: ButtonProps) => (
  <TouchableOpacity onPress={onPress} style={styles.button} testID={testID}>
    <View style={styles.disc}>{icon}</View>
    <AppText fontSize="S12" numberOfLines={2} textAlign="center">
      {text}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  buttons: {flexDirection: 'row'},
  button: {alignItems: 'center', gap: Space.S4, width: cellWidth, paddingHorizontal: Space.S2},
  disc: {padding: Space.S6, borderRadius: 30, backgroundColor: Gray[50]},
  title: {marginTop: Space.S24, marginBottom: Space.S12},
});
