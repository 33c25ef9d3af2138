import {StyleSheet, View, type ViewStyle} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {trackEvent} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Red, Space} from '@/ui/tokens';
import {actionsOrder} from '../operations/order';

type Props = {
  style?: ViewStyle;
  /** Read by the home's `SteadyColumn`, not by this component: the home leaves no gap when the bar is gone. */
  isPassing?: true;
  /** Called if the test mode couldn't be ended. The order lists are empty then, and have to be loaded again. */
  onFailure?: () => void;
};

/** Says that the account is in test mode, and lets the user end that. */
export function TestBar({style, onFailure}: Props) {
  const dispatch = useAppDispatch();
  const isTestMode = useIsTestMode();
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  if (!isTestMode || isCloudKitchen) return null;

  const onCloseTestingMode = () => {
    trackEvent('testingmode_pressed', {value: false});
    dispatch(actionsUserSettings.updateUserTestingMode({testingMode: false})).catch(() => onFailure?.());
    dispatch(actionsOrder.reset());
  };
  return (
    <View style={[styles.bar, style]} testID="testbar">
      <AppText color={Gray.white} style={styles.text} testID="testbar_text">
        {t('settings.on_testing')}
      </AppText>
      <TouchableOpacity onPress={onCloseTestingMode} hitSlop={Space.S8} style={styles.exit} testID="testbar_exitMode">
        <AppText color={Gray.white} fontWeight="Medium">
          {t('settings.tap_here')}
        </AppText>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    margin: Space.S8,
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Red[600],
  },
  text: {flex: 1},
  exit: {
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S2,
    borderWidth: 1,
    borderColor: Gray.white,
    borderRadius: Radius.R8,
  },
});
