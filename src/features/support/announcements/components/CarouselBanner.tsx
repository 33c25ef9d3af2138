/*
 * Loads the banners of the managed shop and shows them as a looping carousel with dots. The effect
 * dispatches the load, and the result comes back through the store; until then, nothing is drawn.
 * The carousel and the dots share one animated number, `progress`, which keeps them in step.
 * Settling on a banner tracks its impression, and a press goes to `openBanner`.
 */
import {useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent} from '@/base/tracking';
import {useToday} from '@/i18n/useToday';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useAnimatedNumber} from '@/ui/animation';
import {Carousel} from '@/ui/Carousel';
import {PaginationDots} from '@/ui/PaginationDots';
import {Space} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {bannerEvent, openBanner} from '../openBanner';
import {actionsBanner} from '../operations/banner';
import {BannerItem} from './BannerItem';

/** Pixels. On wider screens, the next banner is visible beside the current one. */
const MAX_WIDTH = 480;

/** The platform's banners for the managed shop, for staff who may see contracts. */
export function CarouselBanner({style}: {style?: StyleProp<ViewStyle>}) {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.businessInformation.id;
  const maySeeContracts = useHasPermission('CONTRACT_CONTRACT');
  const banners = useAppSelector(state => state.banner.value?.banners);
  // Drives the autoplay, so the banners don't move on while the screen is out of sight.
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  const progress = useAnimatedNumber(0);
  const windowWidth = useWindowDimensions().width;
  // A guess for the first draw, until `onLayout` reports the real width.
  const [width, setWidth] = useState(windowWidth - Space.S32);

  // The effect doesn't read `today`, but depends on it to load the banners again on a new day.
  useEffect(() => {
    if (businessId) fireAndForget(dispatch(actionsBanner.getBanner(businessId)));
  }, [dispatch, businessId, today]);

  // Must stay below the hooks: React needs the same hooks in each render.
  if (!maySeeContracts || !banners?.length) return null;
  // A banner without data for its impression is passed over silently.
  const onSettle = (index: number) => {
    const event = bannerEvent(banners[index]?.tracking?.impression);
    if (event) customTrackEvent(event);
  };
  // A measured width of 700 gives pages of 480 with a gap, and part of the next banner shows. A
  // width of 360 gives pages of 360 without a gap.
  return (
    <View onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)} style={style} testID="carouselBanner">
      <Carousel
        autoPlay={isScreenVisible}
        data={banners}
        loop
        onSettle={onSettle}
        progress={progress}
        renderItem={(banner, index) => (
          <View style={width > MAX_WIDTH && styles.apart}>
            <BannerItem index={index} item={banner} onClick={item => dispatch(openBanner(item))} />
          </View>
        )}
        style={styles.carousel}
        width={Math.min(width, MAX_WIDTH)}
      />
      <PaginationDots length={banners.length} progress={progress} />
    </View>
  );
}

const styles = StyleSheet.create({
  carousel: {flexGrow: 0},
  apart: {paddingRight: Space.S8},
});
