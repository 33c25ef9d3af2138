import {useState} from 'react';
import {FlatList, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {ErrorText} from '@/ui/ErrorText';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {type BranchEntry, toggleBranch} from '../branches';
import {EmployeeBranchItem} from './EmployeeBranchItem';

type Props = {
  visible: boolean;
  onDismiss: () => void;
  /** The rows, from `withAllBranches`. */
  branch: BranchEntry[];
  /** The ids that are ticked at first. */
  selectBranch: number[];
  /** Called with at least one id. Doesn't close the sheet: the parent does. */
  onSubmit: (ids: number[]) => void;
  /** True if the employee only has a PIN for the point-of-sale terminals. */
  isPosOnly?: boolean;
  isSaving?: boolean;
};

/** A sheet to choose the branches of an employee. */
export const EmployeeSelectBranch = ({visible, ...props}: Props) => visible && <Sheet {...props} />;

/** Keeps the ticks outside of `ModalBottomSheet`, whose content unmounts while another page is in front. */
function Sheet({
  onDismiss,
  branch,
  selectBranch,
  onSubmit,
  isPosOnly = false,
  isSaving = false,
}: Omit<Props, 'visible'>) {
  const dispatch = useAppDispatch();
  const namespace = useAppSelector(state => state.namespace.namespaceList.current);
  const [selected, setSelected] = useState(selectBranch);
  const [showsError, setShowsError] = useState(false);

  const onPress = (id: number) => {
    if (!selected.includes(id)) setShowsError(false);
    const all = branch.map(entry => entry.id);
    setSelected(toggleBranch(selected, id, all));
  };
  const validateConfirm = () => {
    if (selected.length > 0) onSubmit(selected);
    else setShowsError(true);
  };
  // Loads more shops into the record of the namespace. This doesn't change the rows of this sheet.
  const nextPageProps = useNextPageProps(namespace?.businesses.data, async () => {
    if (namespace) await dispatch(actionsNamespace.loadMoreBusiness(namespace));
  });

  return (
    <ModalBottomSheet
      scrollsInside
      visible
      onDismiss={onDismiss}
      testID="orderHistory_selectBranch"
      title={t('editEmployee.chain.selectBranch')}
    >
      {showsError && <ErrorText style={styles.error}>{t('editEmployee.chain.pleaseSelect')}</ErrorText>}
      <FlatList
        data={branch}
        extraData={selected}
        keyExtractor={({id}) => String(id)}
        renderItem={({item, index}) => (
          <EmployeeBranchItem {...{item, index, isPosOnly, onPress}} selectedBranch={selected} />
        )}
        style={styles.list}
        {...nextPageProps}
      />
      <AppButton onPress={validateConfirm} testID="employeeSelectBranch_save" />
      <Saving visible={isSaving} />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  error: {marginTop: Space.S12},
  list: {flexShrink: 1, marginVertical: Space.S8},
});
