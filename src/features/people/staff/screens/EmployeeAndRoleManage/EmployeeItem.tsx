/*
 * Draws one row of the staff list, for an employee or for an open invitation. `isTPendingEmployee`
 * tells them apart, and most differences follow from it: an invitation is paler, has a badge, and
 * shows neither branches nor an arrow. A press passes the whole record to the caller, which
 * decides what to open.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {branchNames, hasOnlyUselessPin, isTPendingEmployee, type StaffRecord} from './staffRecords';

type Props = {item: StaffRecord; onPress: (item: StaffRecord) => void};

/** The row of an employee, or of an open invitation. */
export function EmployeeItem({item, onPress}: Props) {
  const shops = useAppSelector(state => state.namespace.businessList.value.data);
  const isPending = isTPendingEmployee(item);
  // With a single shop, branch names would tell nothing, so they are left out and the role sits
  // beside the arrow. With two or more, role and arrow are stacked.
  const hasBranches = shops.length > 1;
  const color = isPending ? Gray[400] : Gray[850];
  // Affects the badge alone: the row keeps its normal text color and can still be pressed.
  // Invitations skip the test, and show the pending badge instead.
  const isDisabled = !isPending && hasOnlyUselessPin(item, shops);
  return (
    <TouchableOpacity
      onPress={() => onPress(item)}
      style={styles.row}
      testID={`employee_${isPending ? item.id : item.userId}`}
    >
      <View style={styles.person}>
        <AppText color={color} fontSize="S16" fontWeight="Medium">
          {item.name}
        </AppText>
        {hasBranches && !isPending && (
          <AppText color={Gray[550]} numberOfLines={1}>
            {branchNames(item)}
          </AppText>
        )}
        {(isPending || isDisabled) && (
          <View style={styles.badge}>
            <Badge
              backgroundColor={Gray[400]}
              look="flagged"
              text={t(isPending ? 'employee.pending' : 'employee.disabled')}
              textColor={Gray.white}
            />
          </View>
        )}
      </View>
      <View style={hasBranches ? styles.stacked : styles.sideBySide}>
        <AppText color={color}>{mapEmployeeRole(item.roleName)}</AppText>
        {!isPending && <RightArrow />}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 64,
    paddingVertical: Space.S12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  person: {flex: 1},
  badge: {flexDirection: 'row', marginTop: Space.S4},
  sideBySide: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  stacked: {alignItems: 'flex-end', gap: Space.S4},
});
