/*
 * Draws part of a list and places the delivery fee, the shop's square photo and its name over it.
 * The photo's URL and the saving state both come from the store, so this preview needs no props.
 * While a photo is being saved, the current one is dimmed and a spinner lies on top of it.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';
import {memo} from '@/ui/memo';
import {Path, Rect} from '@/ui/svg';
import {Gray, Orange} from '@/ui/tokens';
import {DeliveryFee} from '../../../photos/DeliveryFee';
import {Storefront, StorefrontName, StorefrontPhoto} from './Storefront';

/**
 * The frame is open at the top, and the grey shape there is the lower end of another entry, so the
 * shop appears in the middle of a list.
 */
const drawing = (
  <>
    <Path d="M.5 0v137.5a24 24 0 0 0 24 24h294a24 24 0 0 0 24-24V0" fill={Gray.white} stroke={Gray[100]} />
    <Path d="M16 0h100v11a8 8 0 0 1-8 8H24a8 8 0 0 1-8-8z" fill={Gray[75]} />
    <Rect x={128} y={70} width={90} height={14} rx={4} fill={Gray[75]} />
  </>
);

/**
 * Shared by the photo and the spinner's box, so that the spinner stays centred on the photo if it
 * is moved.
 */
const photoPlace = {left: 16, top: 35, width: 100, height: 100};

/** A drawing of a list of restaurants on Roamly, with the shop's photo. */
export const StorePhotoTemplate = memo(function StorePhotoTemplate() {
  return (
    <Storefront height={162} drawing={drawing}>
      <View style={styles.fee}>
        <DeliveryFee />
      </View>
      <StorePhoto />
      <StorefrontName fontWeight="Bold" style={{left: 128, top: 40, width: 190, height: 20}} />
    </Storefront>
  );
});

function StorePhoto() {
  // Reads another field than the cover and Kelvra previews do: each has its own photo.
  const url = useRestaurantPart(shop => shop?.squarePhoto?.smallUrl);
  const isSaving = useAppSelector(({ui}) => ui.restaurantPhoto.isFetching);
  return (
    <>
      <StorefrontPhoto url={url} opacity={isSaving ? 0.5 : 1} {...photoPlace} />
      {isSaving && (
        <View style={[styles.saving, photoPlace]}>
          <ActivityIndicator color={Orange[600]} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fee: {position: 'absolute', left: 128, top: 96},
  saving: {position: 'absolute', justifyContent: 'center'},
});
