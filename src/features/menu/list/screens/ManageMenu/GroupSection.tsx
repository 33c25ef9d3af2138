import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {getGroupTitle, isPseudoGroupId, PopularPicksId, UncategorizedId} from '@/shared/menu/pseudoGroups';
import {RecommendedMark} from '@/shared/menu/RecommendedMark';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {FoldHeader} from '@/ui/FoldHeader';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space, Yellow} from '@/ui/tokens';
import {useWarningPopup} from '../../menuListContext';
import {trackClickingInManageMenu, trackPopularMenuImpress} from '../../menuTracker';
import {loadPopularPicks} from '../../operations/visitMenu';
import {SortButton} from '../../SortButton';
import {formatSellingTime} from '../../sellingTime';
import {PicksStrip} from './PopularPicks';

type Props = {group: MenuGroup; isOpen: boolean};

/** The header of a menu group. Some groups are created by the app: popular items, and items without a group. */
export function GroupSection({group, isOpen}: Props) {
  const restaurantId = useRestaurantId();
  const pickCount = useAppSelector(({menu}) => menu.popularPicks.length);
  const missingPhotoCount = useAppSelector(
    ({menu}) => menu.popularPicks.filter(({item}) => !item.image?.smallUrl).length,
  );
  const {toggleShowModalUncat: explainUncategorized} = useWarningPopup();
  // Sent by each header on purpose: the statistics expect one event per visible group.
  useEffect(() => {
    if (!restaurantId || pickCount === 0) return;
    trackPopularMenuImpress({
      restaurantId,
      popularPickTotalMenu: pickCount,
      popularPickPhoto: pickCount - missingPhotoCount,
    });
  }, [restaurantId, pickCount, missingPhotoCount]);

  if (group.id === PopularPicksId) {
    return missingPhotoCount > 0 ? (
      <PhotoPrompt group={group} amountOfNoPhoto={missingPhotoCount} />
    ) : (
      <>
        <Header group={group} isOpen={isOpen} />
        {isOpen && <PhotographedPicks />}
      </>
    );
  }
  return (
    <>
      <Header group={group} isOpen={isOpen} />
      {group.id === UncategorizedId && (
        <InfoBar text={t('menugroup.cannot_order_uncat')} color={Orange[100]} onPress={explainUncategorized} />
      )}
    </>
  );
}

function Header({group, isOpen}: Props) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const toggle = () => {
    if (!isOpen && restaurantId) {
      const load =
        group.id === PopularPicksId
          ? loadPopularPicks(restaurantId)
          : actionsMenu.getMenuItemByGroupId(restaurantId, group.id);
      fireAndForget(dispatch(load));
    }
    dispatch(eventMenu.toggleExpandedMenuGroup(group.id));
  };
  return (
    <View style={[styles.header, isOpen && !isPseudoGroupId(group.id) && styles.divided]}>
      <FoldHeader isOpen={isOpen} onPress={toggle} testID={`menuGroup_${group.id}`}>
        <Title group={group}>
          {group.id === PopularPicksId && <Icon name="Fire" width={20} height={20} color={Orange[600]} />}
          {group.recommended && <RecommendedMark />}
          {group.forbidOmxAddItem && <Icon name="Lock" width={18} height={18} />}
          {group.useSellingTime && (
            <Badge
              startIcon={<Icon name="Clock" width={14} height={14} />}
              text={`${formatSellingTime(group.startSellingTime ?? 0)} - ${formatSellingTime(group.endSellingTime ?? 0)}`}
              backgroundColor={Gray[50]}
              textColor={Gray[700]}
            />
          )}
        </Title>
      </FoldHeader>
      {isOpen && <SortItemsButton group={group} />}
    </View>
  );
}

const Title = ({group, children}: {group: MenuGroup; children: ReactNode}) => (
  <View style={styles.title}>
    <AppText fontWeight="Bold" fontSize="S16" style={styles.name}>
      {getGroupTitle(group)}
    </AppText>
    {children}
  </View>
);

function SortItemsButton({group}: {group: MenuGroup}) {
  const dispatch = useAppDispatch();
  const isFetching = useAppSelector(({menu}) =>
    menu.nextMenuItems.some(next => next.groupId === group.id && next.isFetching),
  );
  const canSort = useAppSelector(
    state => hasPermissionInNamespace(state, 'MENU_EDIT') && hasPermissionInNamespace(state, 'MENU_EDIT_GROUP'),
  );
  if (isPseudoGroupId(group.id) || isFetching || group.menuGids.length < 2 || !canSort) return null;

  const onSortMenu = () => {
    if (group.forbidOmxAddItem) dispatch(actionsAlert.tellNoEditPermission());
    else navigate('sortMenu', {groupId: group.id, groupGid: group.gid});
  };
  return (
    <View style={styles.sort}>
      <SortButton onPress={onSortMenu} />
    </View>
  );
}

/** Asks for photos of the popular items. Staff can't collapse this group until all items have a photo. */
function PhotoPrompt({group, amountOfNoPhoto}: {group: MenuGroup; amountOfNoPhoto: number}) {
  const restaurantId = useRestaurantId();
  const {openBottomSheet: introducePopularPicks} = useWarningPopup();
  const openTips = () => {
    trackClickingInManageMenu({restaurantId, category: 'takePhotoInfoButton'});
    navigate('photographyTips');
  };
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <Title group={group}>
          <Icon name="Fire" width={20} height={20} color={Orange[600]} />
        </Title>
        <AppText role="link" onPress={openTips} style={styles.link} testID="popularPicks_tips">
          {t('menu.popularPickMenu.seePhotoTips')}
        </AppText>
      </View>
      <InfoBar
        text={t('menu.popularPickMenu.menuPhotoCanIncreaseSales', {amountOfNoPhoto, percentage: 10})}
        color={Yellow[100]}
        onPress={introducePopularPicks}
      />
      <PicksStrip />
    </View>
  );
}

function PhotographedPicks() {
  const {openBottomSheet: introducePopularPicks} = useWarningPopup();
  return (
    <View style={styles.header}>
      <AppText style={styles.advice}>
        {t('menu.popularPickMenu.moreMenuPhotoMoreSales', {percentage: 10})}{' '}
        <AppText role="link" onPress={introducePopularPicks} style={styles.link}>
          {t('menu.popularPickMenu.readMore')}
        </AppText>
      </AppText>
      <PicksStrip />
    </View>
  );
}

const InfoBar = ({text, color, onPress}: {text: string; color: string; onPress: () => void}) => (
  <TouchableOpacity onPress={onPress} style={[styles.notice, {backgroundColor: color}]}>
    <Icon name="InfoCircle" width={18} height={18} />
    <AppText fontSize="S12" numberOfLines={2} style={styles.noticeText}>
      {text}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  header: {backgroundColor: Gray.white},
  divided: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[150]},
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 52,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
  },
  title: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.S8},
  name: {flexShrink: 1},
  sort: {paddingHorizontal: Space.S16, paddingBottom: Space.S12},
  link: {textDecorationLine: 'underline'},
  advice: {paddingHorizontal: Space.S16, paddingBottom: Space.S8},
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S4,
  },
  noticeText: {flex: 1},
});
