/*
 * Draws the bar above the order list and sets the buttons in the screen's header. The number of
 * shops approved for orders decides the layout: with none there is no bar, with one the switch to
 * open or close it is in the header, and with more it is beside the branch selector. Either switch
 * opens the same sheet of periods, through state held here. The branch shown comes from the store,
 * and a new choice goes to the caller through `onChoose`.
 */
import {useNavigation} from '@react-navigation/native';
import {useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {BranchBottomSheet} from '@/shared/shop/BranchBottomSheet';
import type {BranchChoice} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import {ALL_BRANCHES} from '@/store/state/branch';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Space} from '@/ui/tokens';
import {NotiSetting} from '../components/NotiSetting';
import {useOrderListTracker} from '../orderListTracker';

import {ShopCloseOpenBottomSheet} from './ShopCloseOpenBottomSheet';
import {ShopCloseOpenStatus} from './ShopCloseOpenStatus';
import {ShopCloseOpenSwitch} from './ShopCloseOpenSwitch';

/**
 * Both flags must be exactly true, so a shop for which one is missing or null isn't counted.
 */
const isApprovedForOrders = ({menuApproved, businessInformation}: Business) =>
  businessInformation.inServiceRegion === true && menuApproved === true;

/** The bar above the order list. Staff choose there whose orders the list shows, and open or close that branch. */
export function SelectBranchModal({onChoose}: {onChoose: (branch: BranchChoice) => void}) {
  const businesses = useAppSelector(businessSelectors.businessList);
  const branch = useAppSelector(state => state.branch);
  const isCloudKitchen = useAppSelector(state => state.businessType === 'CLOUD_KITCHEN');
  const {trackBranchSelectClick} = useOrderListTracker();
  const [isBranchSheetOpen, setIsBranchSheetOpen] = useState(false);
  const [isPeriodSheetOpen, setIsPeriodSheetOpen] = useState(false);
  // Counted only once: the list below must not jump while staff use it.
  const [shopCount] = useState(() => businesses.filter(isApprovedForOrders).length);
  // Without a single branch to act on, or in a cloud kitchen, there is neither a switch nor a
  // sheet of periods.
  const canSwitch = branch.id !== ALL_BRANCHES && !isCloudKitchen;
  // Must stay above the return below: React needs the same hooks on every render, and the header
  // gets `NotiSetting` even if the bar is missing.
  useHeaderButtons(shopCount === 1 && canSwitch, setIsPeriodSheetOpen);
  if (shopCount === 0) return null;

  const openBranches = () => {
    trackBranchSelectClick();
    setIsBranchSheetOpen(true);
  };
  // The branch sheet is mounted only while it is open. The sheet of periods stays mounted as long
  // as `canSwitch` holds, and draws nothing until `isVisible` is true.
  return (
    <View style={styles.bar}>
      {shopCount > 1 && (
        <View style={styles.strip}>
          <TouchableOpacity onPress={openBranches} style={styles.selector} testID="orderList_selectBranch">
            <AppText fontSize="S16" fontWeight="Medium" numberOfLines={2} style={styles.name}>
              {branch.name}
            </AppText>
            <Icon name="DownArrow" width={24} height={24} color={Gray[700]} />
          </TouchableOpacity>
          {canSwitch && <ShopCloseOpenSwitch isChain onPress={() => setIsPeriodSheetOpen(true)} />}
        </View>
      )}
      {branch.id !== ALL_BRANCHES && <ShopCloseOpenStatus />}
      {isBranchSheetOpen && (
        <BranchBottomSheet
          visible
          chosenId={branch.id}
          permission="ONLINEORDER_VIEW"
          onCloseModal={choice => {
            setIsBranchSheetOpen(false);
            // `choice` is missing if the sheet closes without one. The branch then stays as it is.
            if (choice) onChoose(choice);
          }}
        />
      )}
      {canSwitch && (
        <ShopCloseOpenBottomSheet isVisible={isPeriodSheetOpen} onCloseModal={() => setIsPeriodSheetOpen(false)} />
      )}
    </View>
  );
}

/** Sets the buttons in the screen's header. `hasSwitch`: with a single shop, which has no branch selector. */
function useHeaderButtons(hasSwitch: boolean, setIsPeriodSheetOpen: (isOpen: boolean) => void) {
  const navigation = useNavigation();
  // A layout effect runs before the screen is painted, so the buttons don't appear late. It must
  // run again when `hasSwitch` changes, because `headerRight` keeps the value with which it was
  // created.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <View style={styles.header}>
          {hasSwitch && <ShopCloseOpenSwitch isChain={false} onPress={() => setIsPeriodSheetOpen(true)} />}
          <NotiSetting />
        </View>
      ),
    });
  }, [navigation, hasSwitch, setIsPeriodSheetOpen]);
}

const styles = StyleSheet.create({
  bar: {backgroundColor: Gray.white},
  strip: {flexDirection: 'row', gap: Space.S8, paddingHorizontal: Space.S16, paddingVertical: Space.S8},
  selector: {
    ...Frame,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S12,
  },
  name: {flex: 1},
  header: {flexDirection: 'row', alignItems: 'center', gap: Space.S2},
});
