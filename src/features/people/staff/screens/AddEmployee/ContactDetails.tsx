/*
 * Shows a phone and an email field behind a toggle that starts closed. Only the open state is
 * local. The values and errors live in the add-employee slice, so closing the section loses
 * nothing and toInvitation still sends both values.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {animateNextLayout} from '@/ui/animation';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

import {actionsAddEmployePage} from '../../state/addEmployeePage';

const {setAddEmployeePage} = actionsAddEmployePage;

/** The optional contact details of the employee. */
export function ContactDetails() {
  const dispatch = useAppDispatch();
  const phone = useAppSelector(state => state.ui.addEmployeePage.phone);
  const email = useAppSelector(state => state.ui.addEmployeePage.email);
  // The check below sets this state during rendering, which React allows if a condition ends it:
  // the first pass sets true, and React renders again at once with the condition false. While an
  // error remains, the section can't stay closed: a press on the toggle sets false, and the next
  // render sets true again.
  const [isOpen, setIsOpen] = useState(false);
  // Otherwise, the user wouldn't see the errors that prevent saving.
  if (!isOpen && (phone.errorMessage || email.errorMessage)) setIsOpen(true);
  const toggle = () => {
    // Must come before the state change, whose layout is the next one.
    animateNextLayout();
    setIsOpen(!isOpen);
  };
  return (
    <View style={styles.section}>
      <TouchableOpacity aria-expanded={isOpen} onPress={toggle} style={styles.toggle} testID="addEmployeeOther">
        <AppText color={Orange[600]} fontWeight="Medium">
          {t('addEmployee.otherDetail')}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={16} height={16} color={Orange[600]} />
      </TouchableOpacity>
      {isOpen && (
        <>
          <FormTextField
            $errorMessage={phone.errorMessage}
            $label={t('addEmployee.telephone')}
            inputMode="tel"
            onChangeText={value => dispatch(setAddEmployeePage({phone: {value}}))}
            testID="addEmployee_phone"
            value={phone.value}
          />
          <FormTextField
            $errorMessage={email.errorMessage}
            $label={t('addEmployee.email')}
            autoCapitalize="none"
            inputMode="email"
            onChangeText={value => dispatch(setAddEmployeePage({email: {value}}))}
            testID="addEmployee_email"
            value={email.value}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S4},
  toggle: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, minHeight: 44},
});
