import {StyleSheet} from 'react-native';

import {useAppSelector} from '@/store/hooks';
import {CheckBox} from '@/ui/CheckBox';
import {memo} from '@/ui/memo';
import {Gray, Space} from '@/ui/tokens';

import {ALL_BRANCHES, type BranchEntry} from '../branches';
import {posBusinessesIds} from '../posBusinesses';

type Props = {
  item: BranchEntry;
  index: number;
  /** The ids of all chosen branches. */
  selectedBranch: number[];
  isPosOnly: boolean;
  onPress: (id: number) => void;
};

/**
 * A branch to tick for an employee. Disabled if the employee only has a PIN (`isPosOnly`), and the branch has no
 * terminal.
 */
export const EmployeeBranchItem = memo(function EmployeeBranchItem({
  item,
  index,
  selectedBranch,
  isPosOnly,
  onPress,
}: Props) {
  const isDisabled = useAppSelector(state => isPosOnly && !posBusinessesIds(state).includes(item.id));
  return (
    <CheckBox
      active={selectedBranch.includes(item.id)}
      description={item.branch ?? ''}
      descriptionStyle={!isDisabled && styles.branch}
      disable={isDisabled}
      onActive={() => onPress(item.id)}
      style={[styles.row, item.id !== ALL_BRANCHES && styles.single]}
      testID={`employeeSelectBranch_${index}`}
      text={item.name ?? ''}
    />
  );
});

const styles = StyleSheet.create({
  row: {paddingVertical: Space.S12},
  single: {marginLeft: Space.S16},
  branch: {color: Gray[550]},
});
