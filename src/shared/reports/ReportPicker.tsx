import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {BranchBottomSheet} from '@/shared/shop/BranchBottomSheet';
import type {BranchChoice} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import type {Permission} from '@/store/permission';
import {Icon} from '@/ui/Icon';
import {InputButton} from '@/ui/InputButton';
import {Gray, Space} from '@/ui/tokens';
import {getReportDateLabel} from './getCurrentReportPeriod';
import ReportDate from './ReportDate';

type Props = {
  branch: BranchChoice;
  canPickToday?: boolean;
  canSelectAll?: boolean;
  /** The permission that the user needs in a branch to choose it. */
  permission: Permission;
  onSelectBranch: (branch: BranchChoice) => void;
  /** Called after the period was saved in the store. */
  onSelectDate: () => void;
  /** Prefix of the buttons' test ids, such as "reportCrm" in "reportCrm_date". */
  testID: string;
};

const arrow = <Icon name="DownArrow" color={Gray[500]} width={16} height={16} />;

/** Lets staff choose the period of a report and, in a chain, the branch. */
export function ReportPicker({
  branch,
  canPickToday,
  canSelectAll = false,
  permission,
  onSelectBranch,
  onSelectDate,
  testID,
}: Props) {
  const date = useAppSelector(({report}) => report.value.date);
  const isChain = useAppSelector(businessSelectors.isChain);
  const [open, setOpen] = useState<'date' | 'branch'>();
  const close = () => setOpen(undefined);
  return (
    <View style={styles.strip}>
      <View style={styles.date}>
        <InputButton
          icon={arrow}
          onPress={() => setOpen('date')}
          style={styles.button}
          testID={`${testID}_date`}
          value={getReportDateLabel(date)}
        />
      </View>
      {isChain && (
        <View style={styles.branch}>
          <InputButton
            icon={arrow}
            onPress={() => setOpen('branch')}
            style={styles.button}
            testID={`${testID}_branch`}
            value={branch.name}
          />
        </View>
      )}
      <ReportDate canPickToday={canPickToday} closeDate={close} dateVisible={open === 'date'} onSave={onSelectDate} />
      <BranchBottomSheet
        canSelectAll={canSelectAll}
        chosenId={branch.id}
        onCloseModal={chosen => {
          close();
          if (chosen) onSelectBranch(chosen);
        }}
        permission={permission}
        visible={open === 'branch'}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', gap: Space.S8, padding: Space.S16, backgroundColor: Gray[25]},
  // Without a fixed height, the content below would cover these fields on phones.
  date: {flex: 58, height: 44},
  branch: {flex: 40, height: 44},
  button: {height: 44},
});
