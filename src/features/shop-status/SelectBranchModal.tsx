/*
 * Shows the name of the current branch as a button that opens a sheet for choosing another. The
 * name comes from the store, so the strip follows a change of branch without passing anything on
 * itself.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {BranchBottomSheet} from '@/features/finance/components/BranchBottomSheet';
import {useOrderListTracker} from '@/features/order-inbox/orderListTracker';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/**
 * Both fields must be exactly true, so a missing or null value counts as not taking orders.
 */
const takesOrders = ({menuApproved, businessInformation}: Business) =>
  businessInformation.inServiceRegion === true && menuApproved === true;

/** Whose orders the list shows. Nothing to choose for the owner of one shop. */
export function SelectBranchModal() {
  const businesses = useAppSelector(businessSelectors.businessList);
  const branchName = useAppSelector(state => state.branch.name);
  const {trackBranchSelectClick} = useOrderListTracker();
  const [isOpen, setIsOpen] = useState(false);
  // Counted on the first render only, so the strip neither appears nor vanishes while it is
  // mounted, even if the list changes. With two shops of which one has no approved menu, the count
  // is 1 and nothing shows.
  const [hasChoice] = useState(() => businesses.filter(takesOrders).length > 1);
  // Must stay below the hooks, since React needs the same hooks on every render.
  if (!hasChoice) return null;

  const open = () => {
    trackBranchSelectClick();
    setIsOpen(true);
  };
  // The sheet is mounted only while it is open, so its own state does not outlive a closing.
  return (
    <View style={styles.strip}>
      <TouchableOpacity onPress={open} style={styles.selector} testID="orderList_selectBranch">
        <AppText fontSize="S16" fontWeight="Medium" numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
          {branchName}
        </AppText>
        <Icon name="DownArrow" width={24} height={24} color={Gray[700]} />
      </TouchableOpacity>
      {isOpen && <BranchBottomSheet visible permission="ONLINEORDER_VIEW" onCloseModal={() => setIsOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', paddingHorizontal: Space.S16, paddingVertical: Space.S8, backgroundColor: Gray.white},
  selector: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
  },
  name: {flex: 1},
});
