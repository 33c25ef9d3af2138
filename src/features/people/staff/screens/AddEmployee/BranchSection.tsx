/*
 * Shows which shops the new employee will belong to and lets the user change them. The choices
 * come from the loaded shops, while the chosen entries live in the add-employee slice, which
 * useBranchesChosenByDefault fills beforehand. Submitting the selector writes whole entries back
 * to the slice, and toInvitation later turns them into ids.
 */
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {withAllBranches} from '../../branches';
import {BranchNames} from '../../components/BranchNames';
import {EditLink} from '../../components/EditLink';
import {EmployeeSelectBranch} from '../../components/EmployeeSelectBranch';
import {selectIsPosOnlyInvite} from '../../posBusinesses';
import {actionsAddEmployePage} from '../../state/addEmployeePage';

/** The branches of the new employee. */
export function BranchSection() {
  const dispatch = useAppDispatch();
  const choices = withAllBranches(useAppSelector(state => state.namespace.businessList.value.data));
  const chosen = useAppSelector(state => state.ui.addEmployeePage.businessIds.value);
  const isPosOnly = useAppSelector(selectIsPosOnlyInvite);
  const [isChoosing, toggle] = useToggle();
  // With at most one choice there is nothing to pick. The section hides, but the slice keeps its
  // default choice for the request. This return must stay below the hooks, which React has to call
  // in the same order on each render.
  if (choices.length <= 1) return null;

  const onSelectBranch = (ids: number[]) => {
    // Filtering the choices keeps their order and drops unknown ids: with choices 1, 2 and 3, the
    // ids 3, 1 and 9 give the entries 1 and 3.
    const value = choices.filter(({id}) => ids.includes(id));
    dispatch(actionsAddEmployePage.setAddEmployeePage({businessIds: {value}}));
    toggle();
  };

  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.title}>
          {t('addEmployee.chain.selectBranch')}
        </AppText>
        <EditLink onPress={toggle} testID="addEmployee_branches" text={t('addEmployee.edit')} />
      </View>
      <BranchNames chosen={chosen} hasAll={chosen.length === choices.length} />
      <EmployeeSelectBranch
        branch={choices}
        isPosOnly={isPosOnly}
        onDismiss={toggle}
        onSubmit={onSelectBranch}
        selectBranch={chosen.map(({id}) => id)}
        visible={isChoosing}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S8},
  heading: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  title: {flex: 1},
});
