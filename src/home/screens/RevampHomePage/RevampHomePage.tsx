/*
 * Lays a scrolling column of cards over a header cover that moves with it. One animated number
 * links the two: the scroll view writes its offset there, and the cover derives its shift from it.
 * The cover lies outside the scroll view, so it can stop while the cards scroll on. The safe
 * area's top inset moves the scroll view down, and the names in the header subtract it again from
 * their own padding.
 */
import type {ReactNode} from 'react';
import {Animated, StatusBar, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {AppText} from '@/ui/AppText';
import {hasNativeDriver, useAnimatedNumber} from '@/ui/animation';
import {Blue, Gray, Radius, Space} from '@/ui/tokens';

import {HeaderCover} from '../../header/HeaderCover';
import {OpenDelivery} from '../../openDelivery/OpenDelivery';
import {SteadyColumn} from '../../SteadyColumn';

// A sketch of a new home, behind the flag "revamp-home-page". All sections but `OpenDelivery` are empty frames.

const HEADER_HEIGHT = 192;
/** How far the header slides up during a scroll. Its bottom edge stays visible. */
const SLIDE = 182;

/**
 * Copies the vertical offset of a scroll event straight into `y`, without a React state or a new
 * render. With the native driver, the animation doesn't wait for the JavaScript thread. That
 * driver can't animate layout properties such as `height` or `top`, so the cover must move by a
 * transform.
 */
const writeOffsetTo = (y: Animated.Value) =>
  Animated.event([{nativeEvent: {contentOffset: {y}}}], {useNativeDriver: hasNativeDriver});

function HeaderBackground({scrollOffset}: {scrollOffset: Animated.Value}) {
  // The cover follows the scroll one to one, up to a limit: an offset of 100 shifts it by -100,
  // and 300 by -182, which leaves 192 - 182 = 10 of its height in view. `clamp` also holds it at 0
  // when a bounce makes the offset negative. Without it, the cover would leave a gap above itself.
  const translateY = scrollOffset.interpolate({
    inputRange: [0, SLIDE],
    outputRange: [0, -SLIDE],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View style={[styles.cover, {transform: [{translateY}]}]}>
      <HeaderCover />
    </Animated.View>
  );
}

function BranchHeader() {
  const {top} = useSafeAreaInsets();
  // With a top inset of 24, the scroll view starts at 24 and the padding is `Space.S64` less 24,
  // so both add up to `Space.S64`. `StatusBar.currentHeight` exists on Android only, hence the
  // final 0.
  const inset = top || StatusBar.currentHeight || 0;
  // The names have a fixed distance to the top of the screen. The scroll view begins below the status bar.
  return (
    <View style={[styles.names, {paddingTop: Space.S64 - inset}]}>
      <AppText role="heading" fontWeight="Bold" fontSize="S20" color={Gray.white}>
        Restaurant Name
      </AppText>
      <AppText color={Gray.white}>Branch Name</AppText>
    </View>
  );
}

const OpenStatusPill = () => <View style={[styles.card, styles.pill]} />;

/**
 * The first row shares its width 2 to 1, the second in three equal parts. The gaps are taken off
 * before the split.
 */
const HighlightCardButtonContainer = () => (
  <View style={styles.buttons}>
    <View style={styles.row}>
      <View style={[styles.card, styles.button, {flex: 2}]} />
      <View style={[styles.card, styles.button, {flex: 1}]} />
    </View>
    <View style={styles.row}>
      {[0, 1, 2].map(index => (
        <View key={index} style={[styles.card, styles.button, {flex: 1}]} />
      ))}
    </View>
  </View>
);

const NoticeBanner = () => <View style={styles.notice} />;

/** Advertisements, with a mark for each page below them. */
const GAMBanner = () => (
  <View style={styles.ads}>
    <View style={[styles.card, {height: 120}]} />
    <View style={styles.marks}>
      {[0, 1, 2, 3].map(index => (
        <View key={index} style={[styles.mark, index === 2 && {backgroundColor: Gray[300]}]} />
      ))}
    </View>
  </View>
);

/**
 * Common frame of the cards below: it keeps room for a title and stacks its children under it with
 * an even gap.
 */
const TitledCard = ({children}: {children: ReactNode}) => (
  <View style={[styles.card, styles.titled]}>
    <View style={styles.title} />
    {children}
  </View>
);

const MetricCard = () => (
  <TitledCard>
    <View style={{height: 1, backgroundColor: Gray[100]}} />
    <View style={{height: 50}} />
    <View style={styles.strip} />
  </TitledCard>
);

const AdCard = () => (
  <TitledCard>
    <View style={styles.ad} />
  </TitledCard>
);

/**
 * The list is fixed and never reordered, so its indexes can serve as keys.
 */
const tiles = [0, 1, 2, 3, 4, 5, 6];

const OtherService = () => (
  <TitledCard>
    <View style={styles.tiles}>
      {tiles.map(index => (
        <View key={index} style={styles.tile} />
      ))}
    </View>
  </TitledCard>
);

export default function RevampHomePage() {
  // Holds the offset outside React's state, so that scrolling doesn't render the whole page again.
  const scrollOffset = useAnimatedNumber(0);
  const {top} = useSafeAreaInsets();
  // The cover comes first, so the scroll view is drawn over it and the names appear on top of the
  // cover. If they changed places, the cover would hide them.
  return (
    <View style={styles.screen}>
      <HeaderBackground scrollOffset={scrollOffset} />
      <Animated.ScrollView
        onScroll={writeOffsetTo(scrollOffset)}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        style={{marginTop: top}}
        testID="manageBranch_revamped"
      >
        <View style={styles.column}>
          <BranchHeader />
          <SteadyColumn gap={Space.S24}>
            <OpenDelivery key="openDeliveryCard" />
            <OpenStatusPill key="openStatus" />
            <HighlightCardButtonContainer key="highlights" />
            <NoticeBanner key="notice" />
            <GAMBanner key="ads" />
            <MetricCard key="metricCard" />
            <AdCard key="adCard" />
            <OtherService key="otherServices" />
          </SteadyColumn>
        </View>
      </Animated.ScrollView>
    </View>
  );
}

/**
 * `cover` is positioned absolutely, so it takes no room and the scroll view fills the screen. Its
 * height must stay larger than `SLIDE`, or nothing of it remains after a scroll. The radius of
 * `pill` and `strip` is half their height, which makes their ends round.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Gray[25]},
  cover: {position: 'absolute', top: 0, left: 0, right: 0, height: HEADER_HEIGHT},
  column: {padding: Space.S16, paddingTop: 0},
  names: {paddingHorizontal: Space.S8, paddingBottom: Space.S24},
  card: {borderRadius: Radius.R16, backgroundColor: Gray.white, boxShadow: '0 1px 4px #0000000F'},
  pill: {height: 36, borderRadius: 18},
  buttons: {gap: Space.S8},
  row: {flexDirection: 'row', gap: Space.S8},
  button: {height: 72},
  notice: {
    minHeight: 44,
    padding: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: 22,
    backgroundColor: Gray.white,
  },
  ads: {gap: Space.S8},
  marks: {flexDirection: 'row', alignSelf: 'center', overflow: 'hidden', borderRadius: 2},
  mark: {width: 12, height: 4, backgroundColor: Gray[100]},
  titled: {gap: 10, padding: Space.S12},
  title: {height: 24},
  strip: {height: 28, borderRadius: 14, backgroundColor: Gray[25]},
  ad: {height: 70, borderRadius: Radius.R8, backgroundColor: Gray[25]},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: 10},
  tile: {width: 75, height: 62, borderRadius: Radius.R8, backgroundColor: Blue[10]},
});
