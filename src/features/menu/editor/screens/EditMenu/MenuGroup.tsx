import {navigate} from '@/base/navigate';
import {currentLocale} from '@/i18n/i18n';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import type {MenuGroup as Group} from '@/shared/menu/state/menu';
import {usePromotionBundleMenuGroupKeywords} from '@/shared/promotions/bundleNames';
import {useAppSelector} from '@/store/hooks';
import {useGroupsThere} from '../../../list/useGroupsThere';
import {GroupChoice} from '../../components/GroupChoice';
import {useChangeItem, useItemFields} from '../../useItemForm';

const none: Group[] = [];

/** The platform fills some groups itself. */
function useIsManaged() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const bundles = usePromotionBundleMenuGroupKeywords();
  return ({name, recommended}: Group) =>
    recommended ||
    partners.some(({keywordMenuGroup}) => keywordMenuGroup?.[currentLocale()] === name.primary) ||
    bundles.some(({primary}) => primary !== '' && name.primary.includes(primary));
}

/** The groups in which customers find the item. */
export function MenuGroup({restaurantId}: {restaurantId: number}) {
  useGroupsThere();
  const change = useChangeItem();
  const isManaged = useIsManaged();
  const groups = useAppSelector(state =>
    holdsMenuOf(state, restaurantId) ? menuGroupSelectors.getMenuGroups(state) : none,
  );
  const {menuGroupIds, isComboMenu, isBundleMenu} = useItemFields('menuGroupIds', 'isComboMenu', 'isBundleMenu');
  const isLocked = isComboMenu || isBundleMenu;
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
