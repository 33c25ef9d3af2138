import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {currentLocale} from '@/i18n/i18n';
import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {usePromotionBundleMenuGroupKeywords} from '@/shared/promotions/bundleNames';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {WaitingPage} from '@/ui/WaitingPage';
import {SortPage} from '../../../SortPage';
import {mayEditGroups} from '../../mayEditGroups';
import {useGroupsThere} from '../../useGroupsThere';

/** The names of the groups in which promotions sell. They stay where they are. */
function usePromotionNames() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const bundles = usePromotionBundleMenuGroupKeywords();
  return [
    ...partners.map(({keywordMenuGroup}) => keywordMenuGroup?.[currentLocale()]),
    ...bundles.map(({primary}) => primary),
  ].filter(Boolean);
}

const toInput = (group: MenuGroup, seq: number, restaurantId: number): MenuGroupInput => ({
  id: group.id,
  deleted: false,
  seq,
  restaurantId,
  name: {primary: group.name.primary ?? '', thai: group.name.thai ?? '', english: group.name.english ?? ''},
  startSellingTime: group.startSellingTime ?? 0,
  endSellingTime: group.endSellingTime ?? 0,
  useSellingTime: group.useSellingTime ?? false,
  forbidOmxAddItem: group.forbidOmxAddItem ?? false,
  recommended: group.recommended ?? false,
});

/** The recommended group is always the first one, also while the shop has none. */
function toSortedGroups(groups: MenuGroup[], restaurantId: number): MenuGroupInput[] {
  const recommended = groups.find(group => group.recommended);
  const others = groups.filter(group => !group.recommended);
  return [
    ...(recommended ? [toInput(recommended, 1, restaurantId)] : []),
    ...others.map((group, index) => toInput(group, index + 2, restaurantId)),
  ];
}

/** Sorts the groups of the menu. */
const SortMenuGroups: Screen = () => {
  const dispatch = useAppDispatch();
  const {isThere} = useGroupsThere();
  const restaurantId = useRestaurantId();
  const loaded = useAppSelector(menuGroupSelectors.getMenuGroups);
  const isFetching = useAppSelector(({menu}) => menu.isFetching);
  const [groups, setGroups] = useState(loaded);
  // A link opens the screen before its groups have come.
  if (groups.length === 0 && loaded.length > 0 && isThere) setGroups(loaded);
  const promotionNames = usePromotionNames();

  const loadMoreMenuGroup = async () => {
    if (!restaurantId) return;
    const [more = []] = await execPromise(dispatch(actionsMenu.loadMoreMenuGroup(restaurantId)));
    setGroups(before => [...before, ...more]);
  };
  const save = async () => {
    if (!restaurantId || groups.length === 0 || !dispatch(mayEditGroups())) return false;
    const menuGroups = toSortedGroups(groups, restaurantId);
    const [sorted] = await execPromise(dispatch(actionsMenu.updateMultipleMenuGroup({restaurantId, menuGroups})));
    dispatch(eventMenu.resetToggleExpandMenuGroup());
    return Boolean(sorted);
  };
  if (groups.length === 0) return isFetching ? <WaitingPage /> : <MissingMenu businessId={restaurantId} />;
  return (
    <SortPage
      data={groups}
      excludeData={({name, recommended}) => recommended || promotionNames.includes(name.primary)}
      keyExtractor={({id}) => id}
      onEndReached={() => void loadMoreMenuGroup()}
      onSave={save}
      renderItem={({name}) => <AppText fontWeight="Bold">{name.primary}</AppText>}
      setData={setGroups}
    />
  );
};

export default SortMenuGroups;
