/*
 * Shows the popular items as a strip that scrolls sideways, and lets staff with the permission
 * change their photos. The strip reads the picks from the store and renders a card for each. After
 * a successful upload, a card loads the picks again, so the new data comes back to it through the
 * store and the strip. Each upload attempt is tracked at its start, and again when it succeeds or
 * fails.
 */
import {ActivityIndicator, ScrollView, StyleSheet, View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import type {PopularPick} from '@/shared/menu/state/menu';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';

import {
  trackClickingAddPictureInManageMenu,
  trackPopularMenuPictureComplete,
  trackPopularMenuPictureFailed,
} from '../../menuTracker';
import {changeMenuPhoto} from '../../operations/menuPhoto';
import {loadPopularPicks} from '../../operations/visitMenu';

/**
 * The photo and its card share this width, so a long name wraps under the photo instead of
 * widening the card.
 */
const SIZE = 88;

/** The items that customers order most, side by side. */
export function PicksStrip() {
  const picks = useAppSelector(({menu}) => menu.popularPicks);
  // During a fetch the spinner follows the cards already there, so the strip stays usable.
  const isFetching = useAppSelector(({menu}) => menu.isPopularPicksFetching);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {picks.map(pick => (
        <PopularPicks key={pick.item.id} pick={pick} />
      ))}
      {isFetching && <ActivityIndicator size="large" color={Orange[600]} />}
    </ScrollView>
  );
}

/** The card of one popular item. */
function PopularPicks({pick: {seq: rank, item}}: {pick: PopularPick}) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  // Needed only for the tracking events, which report the rank together with the number of picks.
  const popularPickTotalMenu = useAppSelector(({menu}) => menu.popularPicks.length);
  const canEdit = useHasPermission('MENU_EDIT');
  const url = item.image?.smallUrl;

  // Without a shop nothing happens. Without a change, only the click has been tracked: no toast,
  // no event for the outcome, and no loading.
  const [onImageEdit, isUploading] = useOneAtATime(async () => {
    if (!restaurantId) return;
    trackClickingAddPictureInManageMenu({restaurantId, menuItemId: item.id, hasPhoto: Boolean(url)});
    const change = await dispatch(changeMenuPhoto(item.id, restaurantId));
    if (!change) return;
    // These events expect the rank in `popularPickPhoto`.
    const event = {restaurantId, popularPickTotalMenu, popularPickPhoto: rank, menuItemId: item.id};
    // A change without a `photoId` counts as a failed upload. It ends here, so the toast and the
    // loading below are kept for successes.
    if (!change.photoId) {
      trackPopularMenuPictureFailed(event);
      return;
    }
    dispatch(actionsToast.show(t('menu.popularPickMenu.toast', {title: item.name.primary})));
    trackPopularMenuPictureComplete(event);
    // The card takes its photo from the picks in the store, so they are fetched again. Awaiting
    // this keeps the handler pending until the loading is done, and not just the upload.
    await dispatch(loadPopularPicks(restaurantId));
  });
  return (
    <View style={styles.card}>
      <View style={styles.rank}>
        <Icon name="Fire" width={14} height={14} color={Red[600]} />
        <AppText fontSize="S12" color={Red[600]}>
          #{rank}
        </AppText>
      </View>
      <MenuPhoto
        url={url}
        size={SIZE}
        asksForPhoto
        onPress={canEdit ? onImageEdit : undefined}
        isUploading={isUploading}
        testID={`popularPicks_photo${item.id}`}
      />
      <AppText fontSize="S12" numberOfLines={2} style={styles.name}>
        {item.name.primary}
      </AppText>
    </View>
  );
}

/**
 * The negative margin of `rank` pulls the photo up under the badge, so that they overlap by
 * `Space.S8`. The badge comes before the photo and would be covered by it without the `zIndex`.
 */
const styles = StyleSheet.create({
  strip: {alignItems: 'center', gap: Space.S12, padding: Space.S16, paddingTop: Space.S8},
  card: {width: SIZE, alignSelf: 'flex-start'},
  rank: {
    zIndex: 1,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S2,
    marginBottom: -Space.S8,
    paddingHorizontal: Space.S4,
    borderRadius: Radius.R12,
    backgroundColor: Red[10],
  },
  name: {marginTop: Space.S4, color: Gray[850]},
});
