import {getBranchName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';

/** The name of the shop that the page closes. A link or a notice may have led to another shop than staff expect. */
export const ShopName = ({shop}: {shop: Business | undefined}) =>
  shop ? (
    <AppText fontWeight="Bold" fontSize="S18" testID="hours_shopName">
      {getBranchName({business: shop})}
    </AppText>
  ) : null;
