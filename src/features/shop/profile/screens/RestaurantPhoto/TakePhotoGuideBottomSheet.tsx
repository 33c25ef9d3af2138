/*
 * A bottom sheet with advice on taking photos, opened and closed through a flag in the store. The
 * page renders it once, and the sections of either tab open it by setting the flag, with no props
 * passed between them.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {SheetTitle} from '@/ui/SheetTitle';
import {Gray, Radius, Space} from '@/ui/tokens';

import {HowToTakePhoto} from '../../photos/HowToTakePhoto';
import {eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

export function TakePhotoGuideBottomSheet() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(({ui}) => ui.restaurantPhoto.visibleTakePhotoGuideBottomSheet);
  // Serves both ways out, the sheet's own dismissal and the close button in the title. The sheet
  // follows the flag, so it stays open until this sets it to false.
  const close = () =>
    dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({visibleTakePhotoGuideBottomSheet: false}));

  return (
    <ModalBottomSheet visible={isVisible} onDismiss={close}>
      <View style={styles.page}>
        <SheetTitle onClose={close} testID="takePhotoGuide" text={t('my_restaurant.coverPhotoGrading.photography')} />
        <HowToTakePhoto style={styles.tips} />
      </View>
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  page: {paddingVertical: Space.S24},
  tips: {padding: Space.S12, borderRadius: Radius.R8, backgroundColor: Gray[75]},
});
