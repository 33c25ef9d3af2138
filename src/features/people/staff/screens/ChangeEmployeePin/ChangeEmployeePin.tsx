import {useEffect, useRef} from 'react';
import {Keyboard, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurantPart} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Images} from '@/ui/images/Images';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Message} from '@/ui/Message';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {LeaveScreen} from '../../components/LeaveScreen';
import {OTPInput} from '../../components/OTPInput';
import {actionsEditEmployeePage} from '../../state/editEmployeePage';

const {setEditEmployeePage} = actionsEditEmployeePage;

/** Changes the user's own PIN for the point-of-sale terminals. */
const ChangeEmployeePin: Screen<{namespaceId?: string} | undefined> = ({route}) => {
  const ownNamespaceId = useRestaurantPart(shop => shop?.namespace?.id);
  const namespaceId = route.params?.namespaceId ?? ownNamespaceId;
  return namespaceId ? <PinForm namespaceId={namespaceId} /> : <LeaveScreen />;
};

export default ChangeEmployeePin;

/**
 * Returns a ref that is true while the form is open, since responses may arrive later. Clears the PIN when the form
 * closes, but not the other fields of the slice: the screen behind may be a form that uses them.
 */
function useFormOpenRef() {
  const dispatch = useAppDispatch();
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      dispatch(setEditEmployeePage({pin: {value: ''}}));
    };
  }, [dispatch]);
  return isOpen;
}

function PinForm({namespaceId}: {namespaceId: string}) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const name = useAppSelector(state => state.userSettings.value?.name);
  const pin = useAppSelector(state => state.ui.editEmployeePage.pin);
  const isOpen = useFormOpenRef();
  const leave = useLeaveScreen();
  /** The PIN of the last save. If its response got lost, this may be the user's own PIN by now. */
  const lastTriedPin = useRef<string>(undefined);

  const setPin = (value: string, errorMessage = '') => {
    if (isOpen.current) dispatch(setEditEmployeePage({pin: {value, errorMessage}}));
  };
  const onChangePin = (code: string) => {
    Keyboard.dismiss();
    setPin(code);
  };

  const [onRandomPin] = useOneAtATime(async () => {
    Keyboard.dismiss();
    // Throws if another page is in front when the response arrives.
    const randomPin = await failIfPageChanges(() => dispatch(actionsNamespace.randomPin(namespaceId)));
    setPin(randomPin ?? '');
  });

  /** Asks the server whether the PIN is free. If not, or if the check fails, tells the user why. */
  const onValidate = async () => {
    const [response] = await execPromise(dispatch(actionsNamespace.validatePin(namespaceId, pin.value)));
    if (!response) {
      const description = t('addEmployee.cannotSave.description');
      dispatch(actionsAlert.setCustomAlert(t('addEmployee.cannotSave.title'), description));
    } else if (!response.valid) {
      setPin(pin.value, t('editEmployee.duplicatePin'));
    }
    return response?.valid ?? false;
  };

  const [onSubmit, isSaving] = useOneAtATime(async () => {
    // The server would refuse the user's own PIN as taken, so don't check it again.
    const mayBeOwnPin = pin.value === lastTriedPin.current;
    if (!mayBeOwnPin && !(await onValidate())) return;
    // While the message about a taken PIN shows, a press only repeats the check. Another PIN removes the message.
    if (pin.errorMessage || !pin.value || !userId) return;
    lastTriedPin.current = pin.value;
    const [, failure] = await execPromise(dispatch(actionsNamespace.updateEmployeePin(userId, namespaceId, pin.value)));
    if (failure) return;
    dispatch(actionsToast.show(t('editEmployee.changePinSuccess')));
    leave();
  });

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page} testID="changeEmployeePin">
      <CloseButton onPress={leave} size={32} style={styles.close} testID="changePin_close" />
      <KeyboardForm contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Images.ChangePin width={170} height={120} />
        <Message title={t('editEmployee.setPin')} text={t('editEmployee.pinDescription', {value: name})} />
        <OTPInput
          error={Boolean(pin.errorMessage)}
          errorMessage={pin.errorMessage}
          label={t('editEmployee.setPin')}
          length={4}
          // Keeps the error until another PIN is complete.
          onIncomplete={() => setPin('', pin.errorMessage)}
          onSubmit={onChangePin}
          pin={pin.value}
          testID="changePin_digit"
        />
        <TouchableOpacity hitSlop={Space.S12} onPress={() => onRandomPin()} testID="changePin_random">
          <AppText color={Orange[600]} fontSize="S16">
            {t('addEmployee.posEnabled.randomPassword')}
          </AppText>
        </TouchableOpacity>
      </KeyboardForm>
      <ButtonBar onPress={onSubmit} testID="changePin_save" />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  close: {alignSelf: 'flex-end', padding: Space.S12},
  content: {alignItems: 'center', gap: Space.S16, padding: Space.S16},
});
