/*
 * Renders one complaint in two blocks: first the order with the times of the complaint and the
 * deduction, then the type of fault, the note and the photos. What it shows comes from the
 * `complain` prop, and the one piece of state is the address of the open photo. A press on a
 * thumbnail sets that address, which mounts the viewer, and closing the viewer clears it. The link
 * in the first block leads to the order's own screen.
 */
import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {PhotoViewer} from '@/ui/PhotoViewer';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {ComplainDetailEventCategory, trackAppealComplainDetailPress} from '../../complainTracking';
import type {ComplainDetail} from '../../state/appealDetail';
import {trimGuiltType} from '../../trimGuiltType';
import {DATE_TIME} from './dateTime';

/** The order, and the complaint about it with its photos. */
export function ComplainDetailSection({complain}: {complain: ComplainDetail}) {
  // Undefined while no restaurant is there; the order screen then gets no `businessId`.
  const businessId = useRestaurant()?.id;
  // Undefined means that no viewer is mounted. Since closing unmounts it, state inside the viewer
  // starts afresh with the next photo.
  const [photo, setPhoto] = useState<string>();
  // The default turns missing photos into an empty list, so the length check and the loop below
  // need no test for undefined.
  const {roamlyOrderId, orderId, complainedTime, merchantDeductedTime, imageUrls = []} = complain;
  // Worked out once because it serves twice: as the heading, and with a number as the spoken label
  // of a photo, where index 0 is read as photo 1.
  const guilt = trimGuiltType(complain.guiltType ?? '');

  const openOrder = () => {
    // The event needs the long order id, so without one it is skipped. Navigation doesn't depend
    // on it and goes ahead.
    if (roamlyOrderId) trackAppealComplainDetailPress(ComplainDetailEventCategory.SEE_ORDER_DETAIL, roamlyOrderId);
    // The route takes a numeric id, while the short order number above uses the id as it came.
    navigate('orderDetail', {readonly: true, orderId: Number(orderId), businessId});
  };
  return (
    <>
      <View style={styles.order}>
        <View style={styles.line}>
          <AppText fontWeight="Bold" fontSize="S18">
            {`ID${getShortOrderNumber(roamlyOrderId, orderId ?? '')}`}
          </AppText>
          <AppText fontSize="S18">{t('appeals.appealDetail.totalAdjusted')}</AppText>
          <TouchableOpacity hitSlop={8} onPress={openOrder} testID="appealDetail_order">
            <AppText fontWeight="Medium" fontSize="S18" color={Orange[600]}>
              {t('appeals.appealDetail.viewDetail')}
            </AppText>
          </TouchableOpacity>
        </View>
        <AppText color={Gray[550]}>
          {t('appeals.appealDetail.complainTime', {datetime: formatDate(complainedTime, DATE_TIME)})}
        </AppText>
        <AppText color={Gray[550]}>
          {t('appeals.appealDetail.deductedTime', {datetime: formatDate(merchantDeductedTime, DATE_TIME)})}
        </AppText>
      </View>
      <View style={styles.complaint}>
        <AppText fontWeight="Bold" fontSize="S16">
          {guilt}
        </AppText>
        <AppText fontSize="S16">{complain.noteToMerchant}</AppText>
        {imageUrls.length > 0 && (
          <View style={styles.photos}>
            {imageUrls.map((url, index) => (
              <TouchableOpacity
                key={url}
                accessibilityLabel={`${guilt} ${index + 1}`}
                onPress={() => setPhoto(url)}
                testID={`appealDetail_photo${index}`}
              >
                <Image source={{uri: url}} style={styles.photo} />
              </TouchableOpacity>
            ))}
          </View>
        )}
      </View>
      {photo && <PhotoViewer url={photo} onClose={() => setPhoto(undefined)} />}
    </>
  );
}

/**
 * Thumbnails have a fixed size because a remote image has none until it loads; the grey behind
 * them marks the place until then.
 */
const styles = StyleSheet.create({
  order: {gap: Space.S4, padding: Space.S16, backgroundColor: Gray[25]},
  line: {flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.S8},
  complaint: {gap: Space.S8, padding: Space.S16},
  photos: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  photo: {width: 64, height: 64, borderRadius: Radius.R4, backgroundColor: Gray[50]},
});
