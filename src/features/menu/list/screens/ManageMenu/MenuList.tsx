/*
 * Shows the groups of the stored menu with their items, and keeps the state of the dialogs that
 * open over the list. The groups are read from the store and handed to `GroupedMenu`, which calls
 * back here to render headers and rows. Those reach the dialogs through `MenuListContext` instead
 * of props: its functions set state in `MenuList`, and the dialogs placed after the list are
 * driven by that state. Continuing from the required options popup leaves this list by way of
 * `showOptions`, which takes the ids to highlight.
 */
import {useNavigation} from '@react-navigation/native';
import {useMemo, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useManageRequiredOptionEnabled} from '@/config/flags';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {isPseudoGroupId, PopularPicksId} from '@/shared/menu/pseudoGroups';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppSelector} from '@/store/hooks';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Orange, Space} from '@/ui/tokens';

import {RequiredOptionsPopup} from '../../../options/RequiredOptionsPopup';
import {MenuListContext} from '../../menuListContext';
import type {RequiredOptions} from '../../operations/menuSwitch';
import {MenuStatusModal, MenuUncatModal, PopularPicksIntroduction, usePicksIntroduction} from './dialogs';
import {GroupSection} from './GroupSection';
import {MenuTabItem} from './MenuTabItem';

/**
 * A single shared array, so that the selector returns the same reference as long as there is no
 * menu to show. A new `[]` at each call would look like a change to `useAppSelector` and cause
 * needless renders.
 */
const noGroups: MenuGroup[] = [];

/** The popular items are shown in the header of their group, and not as rows. */
const itemsOf = ({id, menuGids}: MenuGroup) => (id === PopularPicksId ? undefined : menuGids);

/**
 * `reload` serves both the line for trying again and the list itself. `showOptions` may get an
 * empty array, which means that no option is to be highlighted.
 */
type Props = {
  reload: () => Promise<void>;
  hasFailed: boolean;
  showOptions: (ids: string[]) => void;
};

/** The list of menu groups. Open groups show their items. */
export function MenuList({reload, hasFailed, showOptions}: Props) {
  const navigation = useNavigation();
  const businessId = useAppSelector(({restaurant}) => restaurant.value?.id);
  const groups = useAppSelector(state =>
    // A picker above this screen can replace the stored menu by that of another shop.
    holdsMenuOf(state, state.restaurant.value?.id)
      ? menuGroupSelectors.sortMenuGroupUncatAndPopularPicks(state)
      : noGroups,
  );
  // True only while there are no picks to show yet. When picks are fetched again, the ones in the
  // store stay and this spinner doesn't appear.
  const isLoadingPicks = useAppSelector(({menu}) => menu.isPopularPicksFetching && menu.popularPicks.length === 0);
  const isOptionWarningEnabled = useManageRequiredOptionEnabled();
  // Undefined until `explainOptions` is called, and again once staff close the popup or continue
  // from it.
  const [optionsToExplain, setOptionsToExplain] = useState<RequiredOptions>();
  const [isExplainingUncat, setIsExplainingUncat] = useState(false);
  const [isIntroducingPicks, setIsIntroducingPicks] = usePicksIntroduction();

  // Memoized, so that the context keeps its identity when this component renders again, for
  // example as a dialog opens. Otherwise all consumers of the context would render too, even rows
  // wrapped in `memo`.
  const context = useMemo(
    () => ({
      // While the options were loading, staff may have gone to another screen.
      explainOptions: (options: RequiredOptions) => navigation.isFocused() && setOptionsToExplain(options),
      openBottomSheet: () => setIsIntroducingPicks(true),
      // Toggles from the previous state, because this function outlives the render that made it:
      // an `isExplainingUncat` captured here would go stale.
      toggleShowModalUncat: () => setIsExplainingUncat(isOpen => !isOpen),
    }),
    [navigation, setIsIntroducingPicks],
  );
  return (
    <MenuListContext value={context}>
      {/* Without any groups, the list itself shows the failure. */}
      {hasFailed && groups.some(({id}) => !isPseudoGroupId(id)) && (
        <View style={styles.failure}>
          <TryAgainLine onPress={reload} />
        </View>
      )}
      {isLoadingPicks && <ActivityIndicator size="large" color={Orange[600]} style={styles.loading} />}
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={groups}
          itemsOf={itemsOf}
          reload={reload}
          renderHeader={(group, isOpen) => <GroupSection group={group} isOpen={isOpen} />}
          renderItem={(id, group) => <MenuTabItem id={id} groupId={group.id} />}
        />
      </View>
      <MenuStatusModal />
      <MenuUncatModal isVisible={isExplainingUncat} closeModal={() => setIsExplainingUncat(false)} />
      <PopularPicksIntroduction isVisible={isIntroducingPicks} closeModal={() => setIsIntroducingPicks(false)} />
      {isOptionWarningEnabled && (
        <RequiredOptionsPopup
          options={optionsToExplain?.property}
          close={() => setOptionsToExplain(undefined)}
          onContinue={() => {
            // Clearing the state doesn't change `optionsToExplain` in this closure, so the next
            // line can still read the ids. With `soldOutIds` of `['a', 'b']`, the popup's options
            // are cleared and `showOptions` gets both ids.
            setOptionsToExplain(undefined);
            showOptions(optionsToExplain?.soldOutIds ?? []);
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
