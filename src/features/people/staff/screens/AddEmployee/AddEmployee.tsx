import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';

import {AccessibleBox} from '../../components/AccessibleBox';
import {EmployeeLoginMethod} from '../../components/EmployeeLoginMethod';
import {ToStaffList} from '../../components/ToStaffList';
import {actionsAddEmployePage} from '../../state/addEmployeePage';
import {BranchSection} from './BranchSection';
import {ContactDetails} from './ContactDetails';
import {RoleSection} from './RoleSection';
import {useBranchesChosenByDefault} from './useBranchesChosenByDefault';
import {useInvite} from './useInvite';

const {setAddEmployeePage, resetAddEmployePage} = actionsAddEmployePage;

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
  const [onSubmit, isSaving] = useInvite(() => guard.current?.back());

  useEffect(() => {
    // A late response may have filled the form again after it was last closed.
    dispatch(resetAddEmployePage());
    return () => void dispatch(resetAddEmployePage());
  }, [dispatch]);
  // Must follow the reset above, which removes the branches.
  const shopsKey = useBranchesChosenByDefault();

  return (
    <FormPage onPress={onSubmit} testID="addEmployee_save">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <View>
        <FormTextField
          $errorMessage={name.errorMessage}
          $label={t('addEmployee.name')}
          onChangeText={value => dispatch(setAddEmployeePage({name: {value}}))}
          testID="addEmployee_name"
          value={name.value}
        />
        <ContactDetails />
      </View>
      <RoleSection />
      {/* Remembers shops for each kind of access. A new key makes it forget them. */}
      <AccessibleBox key={shopsKey} />
      <BranchSection />
      <EmployeeLoginMethod />
      <Saving visible={isSaving} />
    </FormPage>
  );
}
