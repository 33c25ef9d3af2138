/*
 * Shows the partners' banner images in a looping carousel with dots below it. The carousel and the
 * dots share one animated `progress` number, which links the dots to the movement of the pages. A
 * banner that settles is tracked as an impression, and a press on one with a link is tracked as a
 * click before the link opens outside the app. Autoplay depends on whether the screen is visible.
 */
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {Partner} from '@/shared/menu/state/partnerMenu';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {useAnimatedNumber} from '@/ui/animation';
import {Carousel} from '@/ui/Carousel';
import {PaginationDots} from '@/ui/PaginationDots';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Space} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {useIsWide} from '@/ui/useIsWide';

const track = (id: string, ea: string) => customTrackEvent({ec: `banner${id}`, ea, el: 'partnerMenu'});

/**
 * Without a link, a press does nothing and isn't counted as a click.
 */
function openBannerLink({id, bannerLink}: Partner) {
  if (!bannerLink) return;
  track(id, EVENT_ACTION.click);
  void openOutside(bannerLink);
}

/** The banners of the partner brands, one after the other. */
export function Banner({partners}: {partners: Partner[]}) {
  const {width} = useWindowDimensions();
  // Limits a page to the width of the list column. The carousel and its pages must use this same
  // width to stay aligned.
  const pageWidth = Math.min(width, Column.List.maxWidth);
  const isWide = useIsWide();
  const isScreenVisible = useIsScreenVisible();
  const progress = useAnimatedNumber(0);
  if (partners.length === 0) return null;
  return (
    <View>
      <Carousel
        autoPlay={isScreenVisible}
        data={partners}
        loop
        onSettle={index => {
          // The settled index may have no partner, for example if the list has become shorter, and
          // then nothing is tracked.
          const id = partners[index]?.id;
          if (id) track(id, EVENT_ACTION.impress);
        }}
        progress={progress}
        renderItem={partner => (
          <TouchableOpacity
            accessibilityLabel={partner.name}
            activeOpacity={1}
            onPress={() => openBannerLink(partner)}
            testID={`addQuickMenu_banner${partner.id}`}
          >
            <Image
              source={{uri: partner.bannerImage?.largeUrl ?? undefined}}
              style={[styles.image, {aspectRatio: isWide ? 3.5 : 2.5}]}
            />
          </TouchableOpacity>
        )}
        style={[styles.carousel, {width: pageWidth}]}
        width={pageWidth}
      />
      <PaginationDots length={partners.length} progress={progress} />
    </View>
  );
}

const styles = StyleSheet.create({
  carousel: {flexGrow: 0, alignSelf: 'center'},
  image: {width: '100%', marginBottom: Space.S8},
});
