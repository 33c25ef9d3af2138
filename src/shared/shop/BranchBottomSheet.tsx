import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {type BranchChoice, branchOfBusiness, getAllBranchesChoice} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {useAppSelector} from '@/store/hooks';
import {getPermissionsByNamespaceId} from '@/store/operations/branch';
import type {Permission} from '@/store/permission';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  visible?: boolean;
  /** Id of the current choice, or `ALL_BRANCHES`. */
  chosenId?: number;
  canSelectAll?: boolean;
  /** Lists shops with the point-of-sale service. */
  onlyPos?: boolean;
  /** Replaces the default list of shops. */
  businesses?: Business[];
  /** Disables the shops where the user lacks this permission. */
  permission?: Permission;
  /** Called without a choice if the user closes the sheet. Set `visible` to false in both cases. */
  onCloseModal: (choice?: BranchChoice) => void;
};

/** Returns the user's restaurants and marts, or the cloud kitchens, as chosen in the app. */
const selectShopsOfMode = (state: RootState) =>
  filterBusinessesByType(
    state.businessType === 'CLOUD_KITCHEN' ? 'CLOUD_KITCHEN' : 'FOOD',
    businessSelectors.allBusinessList(state),
  );

/** Lets the user choose one of their shops, or all. */
export function BranchBottomSheet({
  visible = false,
  chosenId,
  canSelectAll = true,
  onlyPos = false,
  businesses,
  permission,
  onCloseModal,
}: Props) {
  const shopsOfMode = useAppSelector(selectShopsOfMode);
  const posShops = useAppSelector(businessSelectors.posBusinesses);
  const permissionsInNamespaces = useAppSelector(state => state.namespace.permissionsInNamespaces.value?.data ?? []);

  const isAllowed = ({namespaceId = ''}: BranchChoice) =>
    !permission || getPermissionsByNamespaceId({permissionsInNamespaces, namespaceId}).includes(permission);

  const choices = (businesses ?? (onlyPos ? posShops : shopsOfMode)).map(branchOfBusiness);
  const firstShopRow = canSelectAll ? 1 : 0;
  return (
    <ModalBottomSheet title={t('branch.select')} visible={visible} onDismiss={() => onCloseModal()}>
      <View role="radiogroup">
        {canSelectAll && (
          <BranchList
            isChosen={chosenId === ALL_BRANCHES}
            name={t('branch.all')}
            selectBranch={() => onCloseModal(getAllBranchesChoice())}
            testID="reportBranch_0"
          />
        )}
        {choices.map((choice, index) => (
          <BranchList
            key={choice.id}
            hasPermission={isAllowed(choice)}
            isChosen={chosenId === choice.id}
            name={choice.name}
            selectBranch={() => onCloseModal(choice)}
            testID={`reportBranch_${firstShopRow + index}`}
          />
        ))}
      </View>
    </ModalBottomSheet>
  );
}

type RowProps = {
  name: string;
  isChosen: boolean;
  hasPermission?: boolean;
  selectBranch: () => void;
  testID: string;
};

/** One row of the list. */
const BranchList = ({name, isChosen, hasPermission = true, selectBranch, testID}: RowProps) => (
  <Radio
    active={isChosen}
    disabled={!hasPermission}
    onActive={selectBranch}
    style={styles.row}
    testID={testID}
    text={hasPermission ? name : `${name} (${t('common.noPermission')})`}
    textStyle={{color: hasPermission ? Gray[850] : Gray[300]}}
  />
);

const styles = StyleSheet.create({row: {paddingVertical: Space.S12, paddingHorizontal: Space.S16}});
