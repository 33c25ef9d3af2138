import {navigate} from '@/base/navigate';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import type {MenuGroup as Group} from '@/shared/menu/state/menu';
import {usePromotionBundleMenuGroupKeywords} from '@/shared/promotions/bundleNames';
import {useIsPartnerMenuGroup} from '@/shared/promotions/promotionGroups';
import {useAppSelector} from '@/store/hooks';
import {useLoadMenuGroups} from '../../../list/useLoadMenuGroups';
import {GroupChoice} from '../../components/GroupChoice';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';

const noGroups: Group[] = [];

/** Returns a function that is true for groups that the platform fills: recommended items, combos and bundles. */
function usePlatformGroupCheck() {
  const isPartnerGroup = useIsPartnerMenuGroup();
  const bundleKeywords = usePromotionBundleMenuGroupKeywords();
  return ({name, recommended}: Group) =>
    recommended ||
    isPartnerGroup(name) ||
    bundleKeywords.some(({primary}) => primary !== '' && name.primary.includes(primary));
}

/** Lets staff choose the menu groups of the item. */
export function MenuGroup({restaurantId}: {restaurantId: number}) {
  useLoadMenuGroups();
  const change = useChangeItemForm();
  const isPlatformGroup = usePlatformGroupCheck();
  const groups = useAppSelector(state =>
    holdsMenuOf(state, restaurantId) ? menuGroupSelectors.getMenuGroups(state) : noGroups,
  );
  const {menuGroupIds, isComboMenu, isBundleMenu, params} = useItemFormFields(
    'menuGroupIds',
    'isComboMenu',
    'isBundleMenu',
    'params',
  );
  // The platform sets the group of a bundle. If this group was deleted, staff must choose another one.
  const lacksGroup = params?.item?.menuGroupIds.length === 0;
  const isLocked = isComboMenu || (isBundleMenu && !lacksGroup);
  const shown = groups.filter(group => (isLocked ? menuGroupIds.value.includes(group.gid) : !isPlatformGroup(group)));
  return (
    <GroupChoice
      field={menuGroupIds}
      groups={shown}
      isLocked={isLocked}
      onChange={field => change({menuGroupIds: field})}
      onCreate={() => navigate('editMenuGroup')}
      restaurantId={restaurantId}
      testID="editMenu"
    />
  );
}
