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

const none: Group[] = [];

/** The platform fills some groups itself. */
function useIsManaged() {
  const isPartner = useIsPartnerMenuGroup();
  const bundles = usePromotionBundleMenuGroupKeywords();
  return ({name, recommended}: Group) =>
    recommended || isPartner(name) || bundles.some(({primary}) => primary !== '' && name.primary.includes(primary));
}

/** The groups in which customers find the item. */
export function MenuGroup({restaurantId}: {restaurantId: number}) {
  useLoadMenuGroups();
  const change = useChangeItemForm();
  const isManaged = useIsManaged();
  const groups = useAppSelector(state =>
    holdsMenuOf(state, restaurantId) ? menuGroupSelectors.getMenuGroups(state) : none,
  );
  const {menuGroupIds, isComboMenu, isBundleMenu, params} = useItemFormFields(
    'menuGroupIds',
    'isComboMenu',
    'isBundleMenu',
    'params',
  );
  // A bundle whose group was deleted needs another one before it can be saved.
  const isLocked = isComboMenu || (isBundleMenu && params?.item?.menuGroupIds.length !== 0);
  const shown = groups.filter(group => (isLocked ? menuGroupIds.value.includes(group.gid) : !isManaged(group)));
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
