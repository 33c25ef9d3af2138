import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {currentLocale, t} from '@/i18n/i18n';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {MenuGroup as Group} from '@/shared/menu/state/menu';
import {usePromotionBundleMenuGroupKeywords} from '@/shared/promotions/bundleNames';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {Orange, Space} from '@/ui/tokens';
import {useGroupsThere} from '../../../list/useGroupsThere';
import {useChangeItem, useItemFields} from '../../useItemForm';
import {Section} from './Section';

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
  const {value: ids, errorMessage} = menuGroupIds;
  const isLocked = isComboMenu || isBundleMenu;
  const shown = groups.filter(group => (isLocked ? ids.includes(group.gid) : !isManaged(group)));

  const toggle = (id: string) =>
    change({menuGroupIds: {value: ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id]}});
  return (
    <Section
      action={
        !isLocked && <TextButton icon="Add" onPress={() => navigate('editMenuGroup')} text={t('menu.create_group')} />
      }
      errorMessage={errorMessage && `*${t('menu.error_add_groups_required')}`}
      title={t('menu.menu_groups')}
    >
      <View style={styles.groups}>
        {shown.map(({gid, name, forbidOmxAddItem}) => (
          <CheckBox
            key={gid}
            active={ids.includes(gid)}
            disable={isLocked || forbidOmxAddItem}
            onActive={() => toggle(gid)}
            text={name.primary}
            testID={`editMenu_group_${gid}`}
          />
        ))}
      </View>
      <LoadMoreButton restaurantId={restaurantId} />
    </Section>
  );
}

function LoadMoreButton({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const {nextGroup, isFetching} = useAppSelector(({menu}) => menu);
  if (!nextGroup) return null;
  if (isFetching) return <ActivityIndicator color={Orange[600]} />;
  const load = () => void execPromise(dispatch(actionsMenu.loadMoreMenuGroup(restaurantId)));
  return <TextButton icon="DownArrow" onPress={load} text={t('menu.seeMore')} />;
}

type TextButtonProps = {icon: 'Add' | 'DownArrow'; onPress: () => void; text: string};

const TextButton = ({icon, onPress, text}: TextButtonProps) => (
  <AppButton
    mode="text"
    size="small"
    onPress={onPress}
    startIcon={<Icon name={icon} width={16} height={16} color={Orange[600]} />}
    text={text}
    textStyle={styles.orange}
  />
);

const styles = StyleSheet.create({
  groups: {gap: Space.S16, paddingVertical: Space.S8},
  orange: {color: Orange[600]},
});
