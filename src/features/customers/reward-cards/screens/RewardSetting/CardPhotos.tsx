import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {isManagedShop} from '@/store/failIfShopChanges';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {useRestaurant} from '@/store/useRestaurant';
import {Gray, Radius} from '@/ui/tokens';
import {RewardCardCover} from '../../components/RewardCardCover';
import {useCardPhotoUpload} from '../../components/useCardPhotoUpload';

/** The card's cover and logo. A new picture is saved at once. */
export function CardPhotos() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const coverUrl = useAppSelector(({crm}) => crm.value.setting?.cover?.largeUrl);
  const photos = useCardPhotoUpload(shop, {
    async onCoverUploaded({id: coverId}, {id, businessInformation}) {
      // Staff may have opened another shop during the upload.
      if (!isManagedShop(id)) return;
      await execPromise(dispatch(actionsCRM.changeCover(businessInformation.publicId, coverId)));
    },
    async onLogoUploaded({id: logoId}, _uri, {id}) {
      const gallery = {logo: {id: logoId}};
      const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id, gallery})));
      if (failure) showFailure(failure);
    },
  });
  return (
    <View style={styles.card}>
      <RewardCardCover
        coverUrl={coverUrl}
        logoUrl={shop?.businessInformation.gallery?.logo?.largeUrl}
        photos={photos}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {overflow: 'hidden', borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R12},
});
