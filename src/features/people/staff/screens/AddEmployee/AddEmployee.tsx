import {useEffect, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';

import {AccessibleBox} from '../../components/AccessibleBox';
import {EmployeeLoginMethod} from '../../components/EmployeeLoginMethod';
import {ToStaffList} from '../../components/ToStaffList';
import {actionsAddEmployePage} from '../../state/addEmployeePage';
import {BranchSection} from './BranchSection';
import {ContactDetails} from './ContactDetails';
import type {FieldName} from './invitation';
import {RoleSection} from './RoleSection';
import {useBranchesChosenByDefault} from './useBranchesChosenByDefault';
import {useInvite} from './useInvite';

const {setAddEmployeePage, resetAddEmployePage} = actionsAddEmployePage;

/**
 * Scrolls to the part of the form with a certain field, since its error may be out of sight. Attach `refFor(fields)` to
 * each part.
 */
function useScrollToField() {
  const page = useRef<ScrollView>(null);
  const form = useRef<View>(null);
  const parts = useRef<Partial<Record<FieldName, View | null>>>({});
  const refFor =
    (...fields: FieldName[]) =>
    (part: View | null) => {
      for (const field of fields) parts.current[field] = part;
    };
  const scrollToField = (field: FieldName) => {
    if (form.current) parts.current[field]?.measureLayout(form.current, (_x, y) => page.current?.scrollTo({y}));
  };
  return {page, form, refFor, scrollToField};
}

/** Adds an employee, by an invitation or only with a PIN for the point-of-sale terminals. */
export default function AddEmployee() {
  const hasNamespace = useAppSelector(state => state.namespace.namespaceList.current !== undefined);
  // The user may choose a group of shops while this screen is closing.
  const [hadNamespaceAtOpening] = useState(hasNamespace);
  return hadNamespaceAtOpening ? <Form /> : <ToStaffList />;
}

function Form() {
  const dispatch = useAppDispatch();
  const {name, phone, email, userPhone, userEmail, pin, role} = useAppSelector(state => state.ui.addEmployeePage);
  const isChanged = [name, phone, email, userPhone, userEmail, pin, role].some(({value}) => value);
  const guard = useRef<BackGuardHandle>(null);
  const {page, form, refFor, scrollToField} = useScrollToField();
  const [onSubmit, isSaving] = useInvite(scrollToField, () => guard.current?.back());

  useEffect(() => {
    // A late response may have filled the form again after it was last closed.
    dispatch(resetAddEmployePage());
    return () => void dispatch(resetAddEmployePage());
  }, [dispatch]);
  // Must follow the reset above, which removes the branches.
  const shopsKey = useBranchesChosenByDefault();

  return (
    <FormPage ref={page} onPress={onSubmit} testID="addEmployee_save">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <View ref={form} style={styles.form}>
        <View ref={refFor('name', 'phone', 'email')}>
          <FormTextField
            $errorMessage={name.errorMessage}
            $label={t('addEmployee.name')}
            onChangeText={value => dispatch(setAddEmployeePage({name: {value}}))}
            testID="addEmployee_name"
            value={name.value}
          />
          <ContactDetails />
        </View>
        <View ref={refFor('role')}>
          <RoleSection />
        </View>
        {/* Remembers shops for each kind of access. A new key makes it forget them. */}
        <AccessibleBox key={shopsKey} />
        <BranchSection />
        <View ref={refFor('userPhone', 'userEmail', 'pin')} style={styles.form}>
          <EmployeeLoginMethod />
        </View>
      </View>
      <Saving visible={isSaving} />
    </FormPage>
  );
}

const styles = StyleSheet.create({form: {gap: Space.S24}});
