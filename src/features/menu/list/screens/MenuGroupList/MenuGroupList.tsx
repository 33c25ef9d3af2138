/*
 * Lists the menu groups of a shop, with buttons to sort them and to add one. One hook starts the
 * loading and gives the id of the shop, which the paging and the empty state need too. The groups
 * themselves come from the store and are filtered before they are drawn. A row passes its group on
 * to the editor, except for the recommended group, which can't be pressed.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useFeatureFlagEnabled} from '@/config/flags';
import {isThaiLocale, t} from '@/i18n/i18n';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useNextGroupsProps} from '@/shared/menu/useNextGroupsProps';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Space} from '@/ui/tokens';

import {SortButton} from '../../SortButton';
import {useLoadMenuGroups} from '../../useLoadMenuGroups';

const {getMenuGroups, getMenuGroupsWithoutUncatAndRecommend} = menuGroupSelectors;

/** Returns the groups that staff can edit, and the recommended group if a feature flag is on. */
function useListedGroups(): MenuGroup[] {
  const showsRecommended = useFeatureFlagEnabled('dpq.omx-app.revise-menu-group-name-validation.allowed-version');
  // The flag only swaps the selector. The filter below applies to either result.
  const groups = useAppSelector(showsRecommended ? getMenuGroups : getMenuGroupsWithoutUncatAndRecommend);
  const isPromotionGroup = useIsPromotionGroup();
  // Drops groups without a primary name, and those that belong to promotions. With the flag on, a
  // recommended group, an ordinary one and one named after a promotion keyword leave the first
  // two.
  return groups.filter(({name}) => name.primary && !isPromotionGroup(name));
}

/**
 * Passes no group, unlike the rows, which hand theirs to the same page as `item`.
 */
const createGroup = () => navigate('editMenuGroup');
const sortGroups = () => navigate('sortMenuGroups');

/** The list of menu groups. Staff can edit, sort and add groups. */
const MenuGroupList: Screen = () => {
  const {businessId} = useLoadMenuGroups();
  const groups = useListedGroups();
  // Hides the sort button only during the first load, when there are no groups yet. With 20 groups
  // on the screen, fetching more leaves the button in place, and so it doesn't flicker while staff
  // scroll.
  const isFetching = useAppSelector(({menu}) => menu.isFetching);

  // Spread after the other props of the list, so these win if a name occurs twice.
  const nextPageProps = useNextGroupsProps(businessId);
  return (
    <CustomSafeAreaView style={styles.page} testID="menuGroupList_page">
      <FlatList
        data={groups}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <MenuGroupItem group={item} />}
        ListEmptyComponent={<MissingMenu businessId={businessId} />}
        ListHeaderComponent={
          isFetching && groups.length === 0 ? null : (
            <PermissionWrapper scope="MENU_EDIT_GROUP">
              <View style={styles.sort}>
                <SortButton onPress={sortGroups} />
              </View>
            </PermissionWrapper>
          )
        }
        style={styles.list}
        {...nextPageProps}
      />
      <ButtonBar text={t('menugroup.add')} onPress={createGroup} testID="menuGroupList_add" />
    </CustomSafeAreaView>
  );
};

/** Staff can't edit the recommended group, since the platform fills it. */
function MenuGroupItem({group}: {group: MenuGroup}) {
  const {id, name, recommended, numberOfItems} = group;
  // The editor receives the whole group as it was in the list at the press, and not just its id.
  const edit = () => navigate('editMenuGroup', {item: group, title: t('menugroup.edit_menugroup')});
  // The recommended group loses its handler and its pencil as well as being disabled. It shows its
  // Thai name if the app is in Thai; the other groups show their primary name in every language.
  return (
    <TouchableOpacity
      disabled={Boolean(recommended)}
      onPress={recommended ? undefined : edit}
      style={styles.row}
      testID={`menuGroupList_group${id}`}
    >
      <AppText fontSize="S16" style={styles.name}>
        {recommended && isThaiLocale() ? name.thai : name.primary}{' '}
        <AppText color={Gray[500]}>{t('menugroup.menu_size', {value: numberOfItems})}</AppText>
      </AppText>
      {!recommended && <Icon name="Pencil" width={20} height={20} />}
    </TouchableOpacity>
  );
}

/**
 * The line between rows is the top border of each row. It therefore also separates the first row
 * from the sort button, and there is none below the last row.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, flex: 1},
  sort: {padding: Space.S16},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 56,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Gray[150],
  },
  name: {flex: 1},
});

export default MenuGroupList;
