/*
 * Shows whether the current shop accepts new orders automatically, and lets some users change it.
 * The screen keeps no copy of the setting: it reads the shop from the store, and a press
 * dispatches a thunk that sends the change. Switching off is sent at once, while switching on
 * first goes through an alert. Users who can't change the setting see it as plain text in place of
 * the switch.
 */
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useHasBuiltInPrinter} from '@/shared/printing/receiptSettings';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {getShopName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Icon} from '@/ui/Icon';
import {FastForward} from '@/ui/pictures/FastForward';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Green, Orange, Space} from '@/ui/tokens';

/** If the shop has no `autoAcceptType` yet, sets "CLIENT": the shop's devices accept the orders, not the server. */
const saveAutoAccept =
  ({id, businessSetting}: Business, autoAccept: boolean): AppThunk =>
  dispatch => {
    // A type that is already stored isn't sent, so this request can't replace it. Switching on a
    // shop without a type sends {id, autoAccept: true, autoAcceptType: 'CLIENT'}; with a type, it
    // sends {id, autoAccept: true}.
    const missingType = businessSetting?.autoAcceptType ? {} : {autoAcceptType: 'CLIENT' as const};
    fireAndForget(dispatch(actionsChain.businessSettingUpdate({id, autoAccept, ...missingType})));
  };

/**
 * Switches the automatic acceptance off, or on after a confirmation. The confirmation always saves "on", even if
 * another device has switched it on or off meanwhile.
 */
const toggleAutoAccept =
  (business: Business): AppThunk =>
  dispatch => {
    // If the shop has no settings yet, this counts as off, so the press leads to the question.
    if (business.businessSetting?.autoAccept) {
      dispatch(saveAutoAccept(business, false));
      return;
    }
    const question = `${t('acceptOrderSetting.confirmOpen')}\n${t('acceptOrderSetting.waiting')}`;
    // Cancel has no `onPress`, so it saves nothing. Confirm uses the `business` of the original
    // press: the id and the check for a missing type both come from that record.
    dispatch(
      actionsAlert.setCustomAlert(t('acceptOrderSetting.allDeviceOpen'), question, [
        {text: t('common.cancel')},
        {text: t('common.confirm'), onPress: () => dispatch(saveAutoAccept(business, true))},
      ]),
    );
  };

type StateProps = {
  isOn: boolean;
  /** The shop's name. */
  name?: string;
};

/**
 * The row and the switch share `onToggle`, so a press on the text works like a press on the
 * switch. The handler takes no value, as the thunk decides the direction from the stored setting.
 * With `accessible={false}` the row isn't an element of its own for screen readers, which leaves
 * them the labelled switch.
 */
const AutoAcceptSwitch = ({isOn, name, onToggle}: StateProps & {onToggle: () => void}) => (
  <TouchableOpacity accessible={false} onPress={onToggle} style={styles.row}>
    <View style={styles.text}>
      <AppText fontSize="S16">{t('acceptOrderSetting.acceptSwitch')}</AppText>
      <AppText color={Gray[550]}>{name}</AppText>
    </View>
    <CustomSwitch
      accessibilityLabel={t('acceptOrderSetting.acceptSwitch')}
      onValueChange={onToggle}
      testID="acceptOrderSetting_switch"
      value={isOn}
    />
  </TouchableOpacity>
);

/** Shown to users who can't change the setting on this device. */
const AutoAcceptState = ({isOn, name}: StateProps) => (
  <View style={styles.state}>
    <AppText fontSize="S16" fontWeight="Bold">
      {name}
    </AppText>
    {isOn && (
      <View style={styles.mode}>
        <FastForward width={20} height={20} color={Green[600]} />
        <AppText color={Green[600]}>{t('acceptOrderSetting.autoMode')}</AppText>
      </View>
    )}
  </View>
);

/** Switches the automatic acceptance of new orders. Only devices with a built-in printer can change it. */
export default function AcceptOrderSetting() {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const hasBuiltInPrinter = useHasBuiltInPrinter();
  const hasPermission = useHasPermission('ONLINEORDER_AUTO_ACCEPT');
  // Comparing with `true` makes an unknown shop, missing settings and a missing `autoAccept` all
  // count as off.
  const isOn = business?.businessSetting?.autoAccept === true;
  const isManagedByPlatform = isSpTcTier(business);
  // All four conditions must hold. A user with the permission but no built-in printer gets the
  // warning and the plain state; one with a printer but no permission gets the plain state without
  // the warning. Having `business` in the condition also tells TypeScript that the shop exists
  // where `canChange` is true, which `toggleAutoAccept` needs.
  const canChange = hasBuiltInPrinter && hasPermission && business && !isManagedByPlatform;
  const name = useAppSelector(state => business && getShopName(state, business));

  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        {!hasBuiltInPrinter && (
          <View style={styles.warning}>
            <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />
            <AppText color={Gray[700]} style={styles.text}>
              {t('acceptOrderSetting.warning')}
            </AppText>
          </View>
        )}
        {canChange ? (
          <AutoAcceptSwitch isOn={isOn} name={name} onToggle={() => dispatch(toggleAutoAccept(business))} />
        ) : (
          <AutoAcceptState isOn={isOn} name={name} />
        )}
        <View style={styles.description}>
          <AppText>{t('acceptOrderSetting.descripSwitchOff.topic1')}</AppText>
          <AppText>{t('acceptOrderSetting.descripSwitchOff.topic2')}</AppText>
          <AppText>{t('acceptOrderSetting.descripSwitchOff.topic3')}</AppText>
        </View>
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `text` is used in the row of the switch and in the warning; in both it takes the width that the
 * control or the icon leaves.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: Column.Form,
  warning: {
    flexDirection: 'row',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    backgroundColor: Orange[10],
  },
  text: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16, padding: Space.S16},
  state: {gap: Space.S4, padding: Space.S16},
  mode: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  description: {gap: Space.S4, paddingHorizontal: Space.S16, opacity: 0.75},
});
