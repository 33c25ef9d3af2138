/*
 * Shows the card's cover and the shop's logo, and stores each new picture as soon as it is
 * uploaded. The two live in different places: the cover is part of the card's setting, while the
 * logo belongs to the shop and is changed through the shop's own update.
 */
import {StyleSheet, View} from 'react-native';

import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {isManagedShop} from '@/store/failIfShopChanges';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {useRestaurant} from '@/store/useRestaurant';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Gray, Radius} from '@/ui/tokens';
import {RewardCardCover} from '../../components/RewardCardCover';

/** The card's cover and logo. A new picture is saved at once. */
export function CardPhotos() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const coverUrl = useAppSelector(({crm}) => crm.value.setting?.cover?.largeUrl);
  const photos = usePhotoUploads();
  // This return has to stay below the hooks, since React needs the same hooks in each render.
  if (!shop) return null;
  // Both ids name the same shop: `id` serves the shop check and the logo update, `publicId` the
  // cover change.
  const {id, businessInformation} = shop;
  return (
    <View style={styles.card}>
      <RewardCardCover
        {...{shop, coverUrl, photos}}
        logoUrl={businessInformation.gallery?.logo?.largeUrl}
        onCoverUploaded={async ({id: coverId}) => {
          // Staff may have opened another shop during the upload.
          if (isManagedShop(id)) await dispatch(actionsCRM.changeCover(businessInformation.publicId, coverId));
        }}
        onLogoUploaded={({id: logoId}) =>
          dispatch(actionsChain.restaurantInformationUpdate({id, gallery: {logo: {id: logoId}}}))
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {overflow: 'hidden', borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R12},
});
