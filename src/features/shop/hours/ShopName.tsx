import {getBranchName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';

/** Whoever closes a shop reads which one it is: staff of several come here by links and notices. */
export const ShopName = ({shop}: {shop: Business | undefined}) =>
  shop ? (
    <AppText fontWeight="Bold" fontSize="S18" testID="hours_shopName">
      {getBranchName({business: shop})}
    </AppText>
  ) : null;
