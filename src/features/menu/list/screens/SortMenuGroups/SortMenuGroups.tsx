import {useId, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {getGroupById} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useNextGroups} from '@/shared/menu/useNextGroups';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {saveChanges} from '@/store/operations/newestRecord';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {SortPage} from '../../../SortPage';
import {mayEditGroups} from '../../mayEditGroups';
import {useGroupsThere} from '../../useGroupsThere';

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

/** The recommended group is always the first one, also while the shop has none. */
function inOrder(groups: MenuGroupInput[]): MenuGroupInput[] {
  const recommended = groups.filter(group => group.recommended).slice(0, 1);
  const others = groups.filter(group => !group.recommended);
  return [
    ...recommended.map(group => ({...group, seq: 1})),
    ...others.map((group, index) => ({...group, seq: index + 2})),
  ];
}

/** All but the order goes out as the server has it by now. Groups that the page didn't show stay behind the others. */
const saveOrder =
  (
    form: string,
    opened: readonly MenuGroup[],
    sorted: MenuGroup[],
    restaurantId: number,
  ): AppThunk<Promise<MenuGroup[]>> =>
  dispatch => {
    const untouched = (groups: readonly MenuGroup[]) =>
      groups.filter(({id}) => getGroupById(sorted, id)).map(group => toInput(group, restaurantId));
    const save = saveChanges({
      form,
      read: actionsMenu.readMenuGroups(restaurantId),
      opened,
      edited: untouched(sorted),
      untouched,
      send: groups => actionsMenu.updateMultipleMenuGroup({restaurantId, menuGroups: inOrder(groups)}),
      reload: () => actionsMenu.getMenuGroup(restaurantId),
    });
    return dispatch(save);
  };

/** Sorts the groups of the menu. */
const SortMenuGroups: Screen = () => {
  const dispatch = useAppDispatch();
  const form = useId();
  const {isThere} = useGroupsThere();
  const restaurantId = useRestaurantId();
  const loaded = useAppSelector(menuGroupSelectors.getMenuGroups);
  const [groups, setGroups] = useState(loaded);
  // Further ones come to the end, whichever screen has asked for them.
  const added = isThere ? loaded.filter(({id}) => !getGroupById(groups, id)) : [];
  if (added.length > 0) setGroups([...groups, ...added]);
  // They stay where they are.
  const isOfPromotion = useIsPromotionGroup();

  const nextPage = useNextGroups(restaurantId);
  const save = async (before: readonly MenuGroup[]) => {
    if (!restaurantId || groups.length === 0 || !dispatch(mayEditGroups())) return false;
    const [sorted] = await execPromise(dispatch(saveOrder(form, before, groups, restaurantId)));
    dispatch(eventMenu.resetToggleExpandMenuGroup());
    return Boolean(sorted);
  };
  if (groups.length === 0) return <MissingMenu businessId={restaurantId} />;
  return (
    <SortPage
      data={groups}
      excludeData={({name, recommended}) => recommended || isOfPromotion(name)}
      keyExtractor={({id}) => id}
      onSave={save}
      renderItem={({name}) => <AppText fontWeight="Bold">{name.primary}</AppText>}
      setData={setGroups}
      {...nextPage}
    />
  );
};

export default SortMenuGroups;
