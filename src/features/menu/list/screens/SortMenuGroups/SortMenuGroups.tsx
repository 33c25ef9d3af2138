import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {SortServerList} from '../../SortServerList';

const toInput = (group: MenuGroup, restaurantId: number): MenuGroupInput => ({
  id: group.id,
  deleted: false,
  restaurantId,
  name: {primary: group.name.primary ?? '', thai: group.name.thai ?? '', english: group.name.english ?? ''},
  startSellingTime: group.startSellingTime ?? 0,
  endSellingTime: group.endSellingTime ?? 0,
  useSellingTime: group.useSellingTime ?? false,
  forbidOmxAddItem: group.forbidOmxAddItem ?? false,
  recommended: group.recommended ?? false,
});

/**
 * Sets `seq` by the order. Number 1 is for the recommended group, even if the shop has none. Further recommended groups
 * aren't sent.
 */
function withNumbers(groups: MenuGroupInput[]): MenuGroupInput[] {
  const recommended = groups.filter(group => group.recommended).slice(0, 1);
  const others = groups.filter(group => !group.recommended);
  return [
    ...recommended.map(group => ({...group, seq: 1})),
    ...others.map((group, index) => ({...group, seq: index + 2})),
  ];
}

/** Lets staff sort the menu groups. Only changes their order: all other values are sent as they are on the server. */
const SortMenuGroups: Screen = () => {
  const restaurantId = useRestaurantId();
  const isPromotionGroup = useIsPromotionGroup();
  if (!restaurantId) return null;

  const sendOrder =
    (groups: MenuGroupInput[]): AppThunk<Promise<MenuGroup[]>> =>
    dispatch => {
      dispatch(eventMenu.resetToggleExpandMenuGroup());
      return dispatch(actionsMenu.updateMultipleMenuGroup({restaurantId, menuGroups: withNumbers(groups)}));
    };
  return (
    <SortServerList
      emptyText={t('menu.nogroup')}
      // Hides the groups that staff can't move.
      excludeData={({name, recommended}) => recommended || isPromotionGroup(name)}
      read={actionsMenu.readMenuGroups(restaurantId)}
      reload={() => actionsMenu.getMenuGroup(restaurantId)}
      renderItem={({name}) => <AppText fontWeight="Bold">{name.primary}</AppText>}
      send={sendOrder}
      toRequest={groups => groups.map(group => toInput(group, restaurantId))}
    />
  );
};

export default SortMenuGroups;
