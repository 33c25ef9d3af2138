/*
 * Builds the top of the shop profile: photo, name, main category, links to the two public pages
 * and the chip with the public id. The shop comes from the store, and the edit permission decides
 * whether the photo and the name can be changed. `ViewOn` draws both public links and differs only
 * in its address, logo and tracking call. Below them a one-line hint points out that the photo can
 * be changed.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {Hint} from '@/shared/tutorials/Hint';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Icon} from '@/ui/Icon';
import {KelvraLogo} from '@/ui/KelvraLogo';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {ClipboardRestaurantId} from './ClipboardRestaurantId';
import {
  onEditBasicTracking,
  trackImpressRestaurantPhotosTooltips,
  viewOnKelvraTracking,
  viewOnRoamlyTracking,
} from './overviewTracker';
import {StorePhoto} from './StorePhoto';
import {useMayEditShopProfile} from './useMayEditShopProfile';

/** The shop's photo and name, and links to its pages on Roamly and Kelvra. */
export function LogoAndCover() {
  // Undefined while no shop is available, so every read below uses optional chaining and the
  // header still renders, with blank texts.
  const shop = useRestaurant();
  const mayEditShopProfile = useMayEditShopProfile();
  // This tier locks only the photo. The pencil beside the name depends on the edit permission
  // alone.
  const isManagedByPlatform = isSpTcTier(shop);
  const {name, categories, roamlyUrl, kelvraUrl} = shop?.businessInformation ?? {};

  return (
    <View>
      <View style={styles.row}>
        <StorePhoto url={shop?.squarePhoto?.smallUrl} editable={mayEditShopProfile && !isManagedByPlatform} />
        <View style={styles.column}>
          <View style={styles.name}>
            <AppText fontSize="S24" fontWeight="Bold" numberOfLines={2} role="heading" style={styles.nameText}>
              {name?.primary}
            </AppText>
            {mayEditShopProfile && (
              <TouchableOpacity
                accessibilityLabel={t('restaurant_info.basic')}
                hitSlop={8}
                onPress={() => {
                  // The basic-information box in MyRestaurant opens the same editor but calls
                  // another tracking function, so keep this one separate to tell the two entrances
                  // apart.
                  onEditBasicTracking();
                  navigate('editBasic');
                }}
                style={styles.pencil}
                testID="myRestaurant_editName"
              >
                <Icon name="Pencil" width={18} height={18} color={Gray[700]} />
              </TouchableOpacity>
            )}
          </View>
          <AppText>{categories?.main?.name?.primary}</AppText>
          <View style={styles.chips}>
            <ViewOn url={roamlyUrl} brand="Roamly" logo={<RoamlyLogo size={18} />} track={viewOnRoamlyTracking} />
            <ViewOn url={kelvraUrl} brand="Kelvra" logo={<KelvraLogo size={18} />} track={viewOnKelvraTracking} />
          </View>
          <ClipboardRestaurantId />
        </View>
      </View>
      <Hint
        name="visibleChangeStorePhotoTooltip"
        onShow={trackImpressRestaurantPhotosTooltips}
        title={t('my_restaurant.changeStorePhotoTooltip')}
        triangleAlign="flex-start"
        containerStyles={styles.hint}
      />
    </View>
  );
}

/**
 * `brand` is shown to screen readers and also ends the test id, as in `myRestaurant_viewOnKelvra`,
 * so changing it changes both.
 */
type ViewOnProps = {url?: string | null; brand: string; logo: React.ReactNode; track: () => void};

/** A link to the shop's page for customers. */
function ViewOn({url, brand, logo, track}: ViewOnProps) {
  // The chip is drawn even if the shop has no page there. A press then ends here, before the
  // tracking call, so only presses that go on to open a page are counted. The result of
  // `openOutside` isn't awaited, as nothing here depends on it.
  const open = () => {
    if (!url) return;
    track();
    void openOutside(url);
  };
  return (
    <TouchableOpacity
      accessibilityLabel={`${t('restaurant_info.viewOn')} ${brand}`}
      hitSlop={8}
      onPress={open}
      style={styles.chip}
      testID={`myRestaurant_viewOn${brand}`}
    >
      <AppText>{t('restaurant_info.viewOn')}</AppText>
      {logo}
    </TouchableOpacity>
  );
}

/**
 * The column takes the width that the photo leaves. Inside it the name may shrink and wrap, so a
 * long name doesn't push the pencil out of the row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S24, paddingTop: 10},
  column: {flex: 1, gap: Space.S8},
  name: {flexDirection: 'row', gap: Space.S8},
  nameText: {flexShrink: 1},
  pencil: {alignSelf: 'flex-start', padding: Space.S6, borderRadius: Radius.R8, backgroundColor: Gray[75]},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderRadius: Radius.R8,
    backgroundColor: Gray[75],
  },
  hint: {marginLeft: Space.S16},
});
