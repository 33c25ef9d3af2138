/*
 * Shows a partner's quick menus in groups and adds the pressed item to the combo that is being
 * built. The screen checks at mount that the store has a partner, and otherwise redirects.
 * `Picker` then loads the groups on focus, reads them back through a selector, and keeps just the
 * list of open groups in its own state. A press appends the item to `partnerMenu` in the shared
 * `comboPromotionPage` state and leaves the screen, so the choice travels through the store, not
 * through a route parameter.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useState} from 'react';
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {currentLocale, t} from '@/i18n/i18n';
import {toggleListValue} from '@/shared/menu/menuLists';
import {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
import {selectPartnerMenuGroups} from '@/shared/menu/state/partnerMenuList';
import {
  actionsComboPromotionPage,
  type ComboPart,
  type ComboPromotionPage,
} from '@/shared/promotions/state/comboPromotionPage';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, FontSize, FontWeight, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {Redirect} from '../../components/Redirect';
import {QuickMenuItem} from './QuickMenuItem';
import {SectionItem} from './SectionItem';

/**
 * The store holds the config as optional. The screen renders `Picker` after checking it, so the
 * components here can rely on a partner.
 */
type Partner = NonNullable<ComboPromotionPage['partnerConfig']>;

/** Opens the partner's quick menus. After staff have added some to the menu, they can choose them here. */
const AddQuickMenu = ({partner}: {partner: Partner}) => (
  <TouchableOpacity
    onPress={() => navigate('addQuickMenu', {popTo: 'selectPartnerMenu'})}
    style={styles.more}
    testID="selectPartnerMenu_more"
  >
    <TextMultipleStyle baseStyle={styles.hint} stylePositions={[undefined, styles.link]}>
      {t('promotion.addMorePartnerItem', {value: partner.keywordItem?.[currentLocale()]})}
    </TextMultipleStyle>
  </TouchableOpacity>
);

function Picker({partner, navigation}: {partner: Partner} & Pick<ScreenProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const {partnerId} = partner;
  const groups = useAppSelector(selectPartnerMenuGroups(partnerId));
  const {menu, partnerMenu, error} = useAppSelector(({ui}) => ui.comboPromotionPage);
  const managedId = useShopIfManaged()?.id;
  // The initializer runs once, so the first group starts open if the store already has groups at
  // mount. Without groups this is `[]`, and those that arrive later start collapsed.
  const [openGroups, setOpenGroups] = useState(() => groups.slice(0, 1).map(({groupId}) => groupId));

  const shopId = menu?.restaurantId ?? managedId;
  // The store only keeps these items for the managed shop, so they load again when staff return to this shop.
  useFocusEffect(
    useCallback(() => {
      // `managedId` is required even when `shopId` comes from `menu`. As a dependency, it also
      // makes the callback run again when the managed shop changes while the screen has focus.
      if (!partnerId || !shopId || !managedId) return;
      fireAndForget(dispatch(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, shopId)));
    }, [dispatch, partnerId, shopId, managedId]),
  );

  const select = (item: ComboPart) => {
    // The first press closes the page. Ignore a second press meanwhile, so that only one item is added.
    if (!navigation.isFocused()) return;
    // The item goes to the end of a new array, and an item that is already there is added again:
    // `[tea, rice]` and `rice` give `[tea, rice, rice]`. Just the error about missing partner
    // items is cleared; the others stay.
    dispatch(
      actionsComboPromotionPage.setComboPromotionPage({
        partnerMenu: [...partnerMenu, item],
        error: {...error, errNoPartnerMenu: false},
      }),
    );
    leave();
  };
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={groups}
      keyExtractor={({groupId}) => groupId}
      ListFooterComponent={<AddQuickMenu partner={partner} />}
      renderItem={({item: {groupId, groupName, menuItem}}) => {
        // A group without items passes `isNoItem` as true only while it is open; a collapsed one
        // passes false.
        const isExpanded = openGroups.includes(groupId);
        return (
          <>
            <SectionItem
              id={groupId}
              isExpanded={isExpanded}
              isNoItem={isExpanded && menuItem.length === 0}
              title={groupName}
              toggleExpandSection={id => setOpenGroups(toggleListValue(openGroups, id))}
            />
            {isExpanded && menuItem.map(item => <QuickMenuItem key={item.id} item={item} onSelectMenu={select} />)}
          </>
        );
      }}
      testID="selectPartnerMenu"
    />
  );
}

/** Lets staff add an item of the partner brand to their combo. */
const SelectPartnerMenu: Screen = ({navigation}) => {
  const partner = useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig);
  // A later reset of the combo doesn't redirect staff.
  const [openedWithPartner] = useState(partner !== undefined);
  if (!openedWithPartner) return <Redirect to="promotionList" />;
  return (
    <CustomSafeAreaView style={styles.page}>
      {partner && <Picker partner={partner} navigation={navigation} />}
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: Column.List,
  more: {padding: Space.S16},
  hint: {...FontSize.S12, color: Gray[550]},
  link: {...FontSize.S12, ...FontWeight.Medium, color: Orange[600]},
});

export default SelectPartnerMenu;
