import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AlertButton} from '@/store/state/customAlert';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  visible: boolean;
  /** True if the promotion isn't sold out. */
  isActive: boolean;
  /** While a change is being saved. */
  loading: boolean;
  onSwitchChange: (isAvailable: boolean) => void;
  testID?: string;
};

/** Marks a promotion as sold out for today, if staff confirm this in an alert, or as available again. */
export function OutOfStockSwitch({visible, isActive: isAvailable, loading, onSwitchChange, testID}: Props) {
  const dispatch = useAppDispatch();
  const [ownAlertButtons, setOwnAlertButtons] = useState<AlertButton[]>([]);
  // While the alert of this switch is open, the store has this very array, and the switch already shows "sold out".
  const isAlertOpen = useAppSelector(({customAlert}) => customAlert.buttons === ownAlertButtons);

  const change = (becomesAvailable: boolean) => {
    if (!checkPermission('PROMOTION_UPDATE_STATUS')) {
      navigate('noPermissionScreen');
      return;
    }
    if (becomesAvailable) {
      onSwitchChange(true);
      return;
    }
    const buttons = [{text: t('common.cancel')}, {text: t('common.ok'), onPress: () => onSwitchChange(false)}];
    setOwnAlertButtons(buttons);
    const textKey = 'promotion.outOfStock.alert';
    dispatch(actionsAlert.setCustomAlert(t(`${textKey}.title`), t(`${textKey}.description`), buttons));
  };

  if (!visible) return null;
  const label = isAvailable ? t('promotionList.avaliable') : t('promotionList.outOfStock');
  return (
    <View style={styles.column}>
      <AppText fontSize="S12" color={Gray[550]} textAlign="right">
        {label}
      </AppText>
      <CustomSwitch
        accessibilityLabel={label}
        isBusy={loading}
        onValueChange={change}
        value={isAvailable && !isAlertOpen}
        testID={testID}
      />
    </View>
  );
}

const styles = StyleSheet.create({column: {alignItems: 'flex-end', gap: Space.S4, maxWidth: 80}});
