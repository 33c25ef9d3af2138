import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useMemo, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useManageRequiredOptionEnabled} from '@/config/flags';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {isPseudoGroupId, PopularPicksId} from '@/shared/menu/pseudoGroups';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurantId} from '@/store/useRestaurant';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Orange, Space} from '@/ui/tokens';

import {RequiredOptionsPopup} from '../../../options/WarningPopup';
import {MenuListContext} from '../../menuListContext';
import {trackPopularMenuBottomSheet} from '../../menuTracker';
import type {RequiredOptions} from '../../operations/menuSwitch';
import {MenuStatusModal, MenuUncatModal, PopularPicksIntroduction} from './dialogs';
import {GroupSection} from './GroupSection';
import {MenuTabItem} from './MenuTabItem';

const noGroups: MenuGroup[] = [];

/** The popular dishes stand in the head of their group. */
const itemsOf = ({id, menuGids}: MenuGroup) => (id === PopularPicksId ? undefined : menuGids);

/** Introduces the popular dishes once on each device. */
function usePicksIntroduction() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const hasPicks = useAppSelector(({menu}) => menu.popularPicks.length > 0);
  const isSeen = useAppSelector(({storage}) => storage.seenBottomSheet);
  const isBusy = useMightHaveNewOrder();
  const [isIntroduced, setIsIntroduced] = useState(false);
  const [isOpen, setIsOpen] = useState(false);

  if (hasPicks && !isSeen && !isBusy && !isIntroduced) {
    setIsIntroduced(true);
    setIsOpen(true);
  }
  const remember = useEffectEvent(() => {
    fireAndForget(dispatch(actionsStorage.set('seenBottomSheet', true)));
    if (restaurantId) trackPopularMenuBottomSheet(restaurantId);
  });
  useEffect(() => {
    if (isIntroduced) remember();
  }, [isIntroduced]);

  return [isOpen && !isBusy, setIsOpen] as const;
}

type Props = {
  /** Brings the menu up to date. */
  visit: () => Promise<void>;
  /** Whether that didn't work. */
  hasFailed: boolean;
  /** Shows the options with these ids. */
  showOptions: (ids: string[]) => void;
};

/** The groups of the menu, and under each open one its items. */
export function MenuList({visit, hasFailed, showOptions}: Props) {
  const navigation = useNavigation();
  const businessId = useAppSelector(({restaurant}) => restaurant.value?.id);
  const groups = useAppSelector(state =>
    // A picker above may show another shop's menu.
    holdsMenuOf(state, state.restaurant.value?.id)
      ? menuGroupSelectors.sortMenuGroupUncatAndPopularPicks(state)
      : noGroups,
  );
  const isLoadingPicks = useAppSelector(({menu}) => menu.isPopularPicksFetching && menu.popularPicks.length === 0);
  const watchesOptions = useManageRequiredOptionEnabled();
  const [options, setOptions] = useState<RequiredOptions>();
  const [isExplainingUncat, setIsExplainingUncat] = useState(false);
  const [isIntroducingPicks, setIsIntroducingPicks] = usePicksIntroduction();

  const context = useMemo(
    () => ({
      // They are read first: staff may have gone to another screen meanwhile.
      explainOptions: (read: RequiredOptions) => navigation.isFocused() && setOptions(read),
      openBottomSheet: () => setIsIntroducingPicks(true),
      toggleShowModalUncat: () => setIsExplainingUncat(isOpen => !isOpen),
    }),
    [navigation, setIsIntroducingPicks],
  );
  return (
    <MenuListContext value={context}>
      {/* Where there is nothing yet, the list says so. */}
      {hasFailed && groups.some(({id}) => !isPseudoGroupId(id)) && (
        <View style={styles.failure}>
          <TryAgainLine onPress={visit} />
        </View>
      )}
      {isLoadingPicks && <ActivityIndicator size="large" color={Orange[600]} style={styles.loading} />}
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={groups}
          itemsOf={itemsOf}
          reload={visit}
          renderHeader={(group, isOpen) => <GroupSection group={group} isOpen={isOpen} />}
          renderItem={(id, group) => <MenuTabItem id={id} groupId={group.id} />}
        />
      </View>
      <MenuStatusModal />
      <MenuUncatModal isVisible={isExplainingUncat} closeModal={() => setIsExplainingUncat(false)} />
      <PopularPicksIntroduction isVisible={isIntroducingPicks} closeModal={() => setIsIntroducingPicks(false)} />
      {watchesOptions && (
        <RequiredOptionsPopup
          options={options?.property}
          close={() => setOptions(undefined)}
          onContinue={() => {
            setOptions(undefined);
            showOptions(options?.missing ?? []);
          }}
        />
      )}
    </MenuListContext>
  );
}

const styles = StyleSheet.create({
  failure: {...Column.List, paddingHorizontal: Space.S16, paddingVertical: Space.S12},
  loading: {padding: Space.S12},
  list: {...Column.List, flex: 1},
});
