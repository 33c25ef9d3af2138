/*
 * Shows the shop's photo, or a store icon if it has none, and turns it into a button for users who
 * can switch shops. Two separate conditions shape it: being part of a chain adds the look of a
 * stack, and branch management adds the swap icon and the press. The component also reports its
 * position to the tutorial's state on each layout, even when it can't be pressed.
 */
import {Image, StyleSheet, View} from 'react-native';
import {t} from '@/i18n/i18n';
import {useBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventTutorial} from '@/store/state/tutorial';
import {useRestaurant} from '@/store/useRestaurant';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {trackPressBackButton} from '../homeTracker';
import {openShopPicker} from '../openShopPicker';

/**
 * Shared by the button, the logo and the stack's edges, whose fixed widths of 38 and 42 must stay
 * below it to look further back.
 */
const size = 48;

/** The logo of the shop. Users with several shops press it to choose another one. */
export function ShopLogo() {
  const dispatch = useAppDispatch();
  // The address is also the key of the image, so another shop's photo mounts a new image instead
  // of reusing the one before.
  const photoUrl = useRestaurant()?.squarePhoto?.smallUrl;
  // Affects the drawing only. Whether a press does something depends on `hasOtherShops`.
  const hasOtherShopsOfSameKind = useAppSelector(businessSelectors.isChain);
  const hasOtherShops = useBranchManagementEnabled();

  const handleGoBack = () => {
    trackPressBackButton();
    openShopPicker();
  };

  return (
    <TouchableOpacity
      accessibilityLabel={hasOtherShops ? t('common.back') : undefined}
      disabled={!hasOtherShops}
      onPress={hasOtherShops ? handleGoBack : undefined}
      // The tutorial of the home points to the logo.
      onLayout={({nativeEvent: {layout}}) => dispatch(eventTutorial.setHeaderPosition(layout))}
      style={styles.button}
      testID="header-back"
    >
      {hasOtherShopsOfSameKind && (
        <>
          {/* Edges of two more cards above the logo, so that it looks like the top of a stack. */}
          <View style={[styles.stackEdge, {top: -7, width: 38, backgroundColor: Orange[100]}]} />
          <View style={[styles.stackEdge, {top: -4, width: 42, backgroundColor: Orange[600]}]} />
        </>
      )}
      {photoUrl ? (
        <Image key={photoUrl} source={{uri: photoUrl}} style={styles.logo} />
      ) : (
        <View style={[styles.logo, styles.placeholder]}>
          <Icon name="Store" width={28} height={28} color={Gray[400]} />
        </View>
      )}
      {hasOtherShops && (
        <View style={styles.swap}>
          <Icon name="Swap" width={14} height={14} color={Gray.white} />
        </View>
      )}
    </TouchableOpacity>
  );
}

/**
 * A stack edge is as tall as the logo and drawn before it, so the logo covers all but its top.
 * With offsets of -7 and -4, the rear edge shows 3 points above the front one, which shows 4 above
 * the logo. `swap` is a circle that hangs over the lower left corner.
 */
const styles = StyleSheet.create({
  button: {width: size, height: size, marginTop: Space.S4},
  stackEdge: {position: 'absolute', alignSelf: 'center', height: size, borderRadius: Radius.R8},
  logo: {
    width: size,
    height: size,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  placeholder: {alignItems: 'center', justifyContent: 'center'},
  swap: {
    position: 'absolute',
    left: -Space.S4,
    bottom: -Space.S4,
    alignItems: 'center',
    justifyContent: 'center',
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: Orange[600],
  },
});
