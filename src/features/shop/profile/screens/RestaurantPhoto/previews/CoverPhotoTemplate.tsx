/*
 * Draws a mock page in SVG and lays two live parts over it: the cover photo and the shop's name,
 * both read from the store. The shapes and the parts on top share one coordinate system, points
 * from the top left corner of `Storefront`, so they have to be moved together.
 */
import {useRestaurantPart} from '@/store/useRestaurant';
import {memo} from '@/ui/memo';
import {Path, Rect} from '@/ui/svg';
import {Gray} from '@/ui/tokens';
import {Storefront, StorefrontName, StorefrontPhoto} from './Storefront';

/**
 * The outline is open at the bottom, where it meets the drawing's height of 262, so the page seems
 * to go on.
 */
const drawing = (
  <>
    <Path d="M.5 262V24.5a24 24 0 0 1 24-24h294a24 24 0 0 1 24 24V262" fill={Gray.white} stroke={Gray[100]} />
    <Rect x={16} y={50} width={14} height={14} rx={4} fill={Gray[75]} />
    <Rect x={36} y={50} width={14} height={14} rx={4} fill={Gray[75]} />
    <Rect x={16} y={73} width={150} height={14} rx={4} fill={Gray[75]} />
    <Rect x={290} y={73} width={14} height={14} rx={4} fill={Gray[75]} />
    <Rect x={310} y={73} width={14} height={14} rx={4} fill={Gray[75]} />
  </>
);

/** A drawing of the shop's page on Roamly, with its cover photo. */
export const CoverPhotoTemplate = memo(function CoverPhotoTemplate() {
  return (
    <Storefront height={262} drawing={drawing}>
      <CoverPhoto />
      <StorefrontName fontWeight="Bold" fontSize="S18" style={{left: 15, top: 16, width: 190, height: 25}} />
    </Storefront>
  );
});

function CoverPhoto() {
  const url = useRestaurantPart(shop => shop?.businessInformation?.highlightPicture?.largeUrl);
  // Starts at 16 and ends at 16 + 308 = 324, in line with the last grey square above (310 + 14).
  return <StorefrontPhoto url={url} left={16} top={100} width={308} height={151} />;
}
