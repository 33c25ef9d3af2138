/*
 * Shows the "Ready" button in the footer bar, with an optional banner above it for the rider's
 * arrival. The caller decides whether the button works and which counts it shows. The banner
 * depends only on the open order and a feature flag, so it also appears above a disabled button.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {LinearGradient, Rect, Stop} from 'react-native-svg';

import {useDriverArrivedVisibleEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';
import {BarButton, FooterBar} from './FooterBar';
import {withGroupProgress} from './groupProgress';

/**
 * The two counts are collected as `counts` and go to `withGroupProgress` unchanged. With 3 and 3,
 * as `StatusButton` passes them when all three restaurants are ready, the text is "Ready (3/3)".
 */
type Props = {
  disabled?: boolean;
  /**
   * If left out, `BarButton` passes no handler on, so a press on the button has no action to run.
   */
  onPress?: () => void;
  /** The first number in "Ready (1/3)". */
  pendingOrders?: number | null;
  /** The second number. */
  totalOrders?: number | null;
  startIcon?: ReactNode;
};

/**
 * The gradient runs from green at the top to white at the bottom, where the banner meets the white
 * footer bar.
 */
const DriverArrivedBanner = () => (
  <View style={styles.banner} testID="orderDetail_driverArrived">
    <Svg style={[styles.background]} width="100%" height="100%" aria-hidden>
      <LinearGradient id="fade" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={Green[100]} />
        <Stop offset="1" stopColor={Gray.white} />
      </LinearGradient>
      <Rect width="100%" height="100%" fill="url(#fade)" />
    </Svg>
    <View>
      <Icon name="BikeDelivery" color={Green[600]} />
    </View>
    <AppText fontWeight="Bold" fontSize="S16" color={Green[600]}>
      {t('order.driver_arrived')}
    </AppText>
  </View>
);

/**
 * The button "Ready". Once the rider is in the shop, a banner above says so. `StatusButton` also shows the button
 * disabled, to say that the food is ready.
 */
export function ReadyToPickupButton({disabled, onPress, startIcon, ...counts}: Props) {
  // Without an arrival time there is no banner, even if the flag is on.
  const {driverArrivedTime} = useOpenOrder();
  const isBannerEnabled = useDriverArrivedVisibleEnabled();
  return (
    <>
      {isBannerEnabled && driverArrivedTime ? <DriverArrivedBanner /> : null}
      <FooterBar>
        <BarButton
          disabled={disabled}
          onPress={onPress}
          startIcon={startIcon}
          text={withGroupProgress(t('order.ready_to_serve'), counts)}
          testID="readyToServeButton"
        />
      </FooterBar>
    </>
  );
}

/**
 * `background` is absolute so that the gradient takes no place in the banner's row. Icon and text
 * stay centred, and lie on top because they are rendered after it.
 */
const styles = StyleSheet.create({
  background: {position: 'absolute', top: 0, left: 0},
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    paddingVertical: Space.S8,
  },
});
