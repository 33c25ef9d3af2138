/*
 * Builds a mock page of results from SVG pieces, once, when the module loads, and puts the shop's
 * photo and name over the first of three results. The pieces and the two overlays are placed by
 * the same coordinates, and the first result, the photo and the name share `SHOP_LEFT`. The green
 * tile and the dark name bar show through until the photo covers them.
 */
import {StyleSheet} from 'react-native';

import {useRestaurantPart} from '@/store/useRestaurant';
import {memo} from '@/ui/memo';
import {Circle, Path, Rect} from '@/ui/svg';
import {Blue, Gray, Green, Opacity} from '@/ui/tokens';

import {Storefront, StorefrontName, StorefrontPhoto} from './Storefront';

const SHOP_LEFT = 16;
/**
 * Tiles are 100 wide with gaps of 6: 16 + 100 + 6 = 122, and 122 + 106 = 228.
 */
const resultLefts = [SHOP_LEFT, 122, 228];

const pageFrame = (
  <Path d="M.5 262V24.5a24 24 0 0 1 24-24h294a24 24 0 0 1 24 24V262" fill={Gray.white} stroke={Gray[100]} />
);

/**
 * Three rows of three. Dot 5 is in column 5 % 3 = 2 and row 1, so its centre is at x = 64 + 13 =
 * 77 and y = 36.5.
 */
const gridDots = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/** A switch between a list, on the left, and a grid, which is selected. */
const viewSwitch = (
  <>
    <Rect x={16.5} y={20.5} width={72} height={32} rx={6} stroke={Gray[100]} />
    <Path d="M26 31h16M26 36.5h16M26 42h16" stroke={Gray[400]} strokeWidth={2} strokeLinecap="round" />
    <Path d="M52.5 20.5h30a6 6 0 0 1 6 6v20a6 6 0 0 1-6 6h-30z" fill={Blue[100]} stroke={Blue[600]} />
    {gridDots.map(dot => (
      <Circle key={dot} cx={64 + (dot % 3) * 6.5} cy={30 + Math.floor(dot / 3) * 6.5} r={2} fill={Blue[600]} />
    ))}
  </>
);

/**
 * The last filter has no round end on the right. It runs up to the page's edge at 342, as if the
 * row could be scrolled.
 */
const filters = (
  <>
    <Rect x={98} y={20} width={92} height={33} rx={16} fill={Gray[75]} />
    <Rect x={198} y={20} width={72} height={33} rx={16} fill={Gray[75]} />
    <Path d="M342 20h-48a16 16 0 0 0 0 33h48z" fill={Gray[75]} />
  </>
);

/** The shop's photo covers the first one as soon as it has loaded. */
const resultPhotos = resultLefts.map(left => (
  <Rect key={left} x={left} y={69} width={100} height={100} rx={8} fill={left === SHOP_LEFT ? Green[300] : Gray[75]} />
));

/** The place of the shop's name. Covered by the photo, too. */
const shopNameBar = (
  <>
    <Path d="M16 154h100v7a8 8 0 0 1-8 8H24a8 8 0 0 1-8-8z" fill={Gray[700]} />
    <Rect x={22} y={159} width={56} height={5} rx={2} fill={Gray.white} />
  </>
);

/**
 * The top edge is at 262 - 79 - 8 = 175, which leaves 6 points below the photos (69 + 100 = 169).
 * The bottom is cut off by the end of the drawing.
 */
const resultTexts = resultLefts.map(left => (
  <Path key={left} d={`M${left} 262v-79a8 8 0 0 1 8-8h84a8 8 0 0 1 8 8v79z`} fill={Gray[75]} />
));

/**
 * SVG paints in this order: the frame's white fill has to come first, and the name bar after the
 * photos, or it would be hidden.
 */
const drawing = (
  <>
    {pageFrame}
    {viewSwitch}
    {filters}
    {resultPhotos}
    {shopNameBar}
    {resultTexts}
  </>
);

/** A drawing of search results on Kelvra, with the shop's photo. */
export const StorePhotoKelvraTemplate = memo(function StorePhotoKelvraTemplate() {
  // The name comes after the photo, because later siblings are drawn on top.
  return (
    <Storefront height={262} drawing={drawing}>
      <StorePhoto />
      <StorefrontName fontSize="S12" color={Gray.white} style={styles.name} />
    </Storefront>
  );
});

function StorePhoto() {
  // This is the gallery's default photo, the one that `editKelvraPhoto` changes, and not the
  // `squarePhoto` of the Roamly list.
  const url = useRestaurantPart(shop => shop?.businessInformation?.gallery?.defaultPhoto?.smallUrl);
  return <StorefrontPhoto url={url} left={SHOP_LEFT} top={69} width={100} height={100} />;
}

const styles = StyleSheet.create({
  name: {left: SHOP_LEFT, top: 154, width: 100, height: 16, backgroundColor: Opacity.BACKGROUND_MODAL},
});
