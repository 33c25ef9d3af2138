/*
 * Draws the shop's photo on top of two coloured cards and turns a press on it into a choice
 * between two brands. The press opens a bottom sheet, whose visibility is the sole state here. The
 * id of the chosen row then decides which tab the `restaurantPhoto` screen opens on. Both the
 * press and the choice send a tracking event.
 */
import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {KelvraLogo} from '@/ui/KelvraLogo';
import {pictureSource} from '@/ui/photos/pictureSource';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {EHeaderTab} from '../../state/restaurantPhoto';
import {MenuBottomSheet} from './MenuBottomSheet';
import {
  trackEditKelvraPhotoBottomSheet,
  trackEditRestaurantPhotos,
  trackEditRoamlyPhotoBottomSheet,
} from './overviewTracker';

/**
 * `editable` has two effects: without it the press is disabled and the camera label in the corner
 * is left out.
 */
type Props = {url?: string | null; editable: boolean};

/** The shop's photo. A press asks whether to change it on Roamly or on Kelvra. */
export function StorePhoto({url, editable}: Props) {
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Closes the sheet first, since its state would otherwise stay true beneath the screen that
  // opens next.
  const openPhotos = (brand: keyof typeof EHeaderTab) => {
    setIsSheetOpen(false);
    if (brand === EHeaderTab.Roamly) {
      trackEditRoamlyPhotoBottomSheet();
      navigate('restaurantPhoto');
    } else {
      trackEditKelvraPhotoBottomSheet();
      // The screen copies `currentTab` into the store in an effect, and that selects the Kelvra
      // tab.
      navigate('restaurantPhoto', {currentTab: EHeaderTab.Kelvra});
    }
  };
  return (
    <>
      <TouchableOpacity
        accessibilityLabel={t('my_restaurant.edit')}
        disabled={!editable}
        onPress={() => {
          trackEditRestaurantPhotos();
          setIsSheetOpen(true);
        }}
        style={styles.photos}
        testID="myRestaurant_photo"
      >
        <View style={[styles.behind, styles.last]} />
        <View style={[styles.behind, styles.second]} />
        <Image source={pictureSource(url)} style={styles.photo} />
        {editable && (
          <View style={styles.edit}>
            <Icon name="Camera" width={14} height={14} color={Gray[700]} />
            <AppText fontSize="S12">{t('my_restaurant.edit')}</AppText>
          </View>
        )}
      </TouchableOpacity>
      <MenuBottomSheet
        items={[
          {id: EHeaderTab.Roamly, label: t('restaurant_info.roamly'), iconLeft: <RoamlyLogo />},
          {id: EHeaderTab.Kelvra, label: t('restaurant_info.kelvra'), iconLeft: <KelvraLogo />},
        ]}
        onDismiss={() => setIsSheetOpen(false)}
        onSelect={({id}) => openPhotos(id)}
        visible={isSheetOpen}
      />
    </>
  );
}

/**
 * The cards are drawn before the photo, so it covers all but their edges. `second` spans 10 to 100
 * across and starts 5 above the photo; `last` spans 25 to 105 and starts 10 above, so it sticks
 * out 5 on the right. The negative tops need free space above the photo.
 */
const styles = StyleSheet.create({
  photos: {alignSelf: 'flex-start'},
  photo: {width: 100, height: 100, borderRadius: Radius.R8, backgroundColor: Gray[75]},
  behind: {position: 'absolute', borderRadius: Radius.R8},
  second: {top: -5, left: 10, width: 90, height: 90, backgroundColor: Orange[600]},
  last: {top: -10, left: 25, width: 80, height: 80, backgroundColor: Orange[100]},
  edit: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S6,
    borderTopLeftRadius: Radius.R8,
    borderBottomRightRadius: Radius.R8,
    backgroundColor: Gray[100],
  },
});
