/*
 * Shows the switch for test mode and saves the choice in the user's settings. Switching on needs a
 * confirmation, switching off happens at once, and both end in `switchTo`. The switch shows the
 * value from the store and has no state of its own, so it moves only when the stored settings
 * change.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {featureThunks} from '@/store/featureThunks';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Message} from '@/ui/Message';
import {Gray, Red, Space} from '@/ui/tokens';

/** Also clears the loaded orders, so that real orders and test orders never share a list. */
const setTestMode =
  (testingMode: boolean): AppThunk =>
  dispatch => {
    // The update isn't awaited. The orders are forgotten while the request may still be running,
    // whatever its result.
    fireAndForget(dispatch(actionsUserSettings.updateUserTestingMode({testingMode})));
    dispatch(featureThunks.forgetOrders());
  };

/** In test mode, staff practise with test orders. `onChange`: called before the change. */
export function TestMode({onChange}: {onChange: (isOn: boolean) => void}) {
  const dispatch = useAppDispatch();
  const {value: user, isFetching} = useAppSelector(state => state.userSettings);
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const [isDialogVisible, setIsDialogVisible] = useState(false);
  // Must stay below the hooks, since React needs the same hooks in each render. Without loaded
  // settings there is no value to show, and cloud kitchens don't get the switch.
  if (!user || isCloudKitchen) return null;

  // A missing value counts as off.
  const isOn = user.testingMode === true;
  // For example, a press while `isOn` is false only opens the dialog. The confirmation then calls
  // this with true: `onChange(true)`, the update, and the dialog closes. A press while it is on
  // comes here directly with false, and closing the dialog changes nothing.
  const switchTo = (next: boolean) => {
    onChange(next);
    dispatch(setTestMode(next));
    setIsDialogVisible(false);
  };
  // Nothing has been sent at this point, so closing the dialog is enough and the switch still
  // shows off.
  const cancel = () => setIsDialogVisible(false);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <AppText fontSize="S16">{t('supportCenter.test_mode')}</AppText>
        <AppText color={Gray[550]}>{t(`supportCenter.${isOn ? 'close_test_mode' : 'open_test_mode'}`)}</AppText>
        {isOn && <AppText color={Red[600]}>{t('supportCenter.test_mode_enabled')}</AppText>}
      </View>
      <CustomSwitch
        accessibilityLabel={t('supportCenter.test_mode')}
        isBusy={isFetching}
        onValueChange={next => (next ? setIsDialogVisible(true) : switchTo(false))}
        testID="supportCenter_testMode"
        value={isOn}
      />
      <ConfirmModal
        cancelText={t('supportCenter.testPopup.cancel')}
        confirmText={t('supportCenter.testPopup.confirm')}
        isVisible={isDialogVisible}
        onBackButtonPress={cancel}
        onCancelPress={cancel}
        onConfirmPress={() => switchTo(true)}
      >
        <Message
          title={t('supportCenter.testPopup.title')}
          text={
            <>
              {t('supportCenter.testPopup.description1')}
              <AppText color={Red[600]}>{`${t('supportCenter.testPopup.description2')} `}</AppText>
              {t('supportCenter.testPopup.description3')}
              {`\n${t('settings.allDevices')}`}
            </>
          }
        />
      </ConfirmModal>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  texts: {flex: 1},
});
