import {getBranchName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';

/** Names the shop on pages that can open or close it, since a link may have opened the page of another shop. */
export const ShopName = ({shop}: {shop: Business | undefined}) =>
  shop ? (
    <AppText fontWeight="Bold" fontSize="S18" testID="hours_shopName">
      {getBranchName({business: shop})}
    </AppText>
  ) : null;
