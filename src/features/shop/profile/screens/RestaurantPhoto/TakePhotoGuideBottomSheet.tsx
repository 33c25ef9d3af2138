import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Gray, Radius, Space} from '@/ui/tokens';

import {HowToTakePhoto} from '../../photos/HowToTakePhoto';
import {eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

export function TakePhotoGuideBottomSheet() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(({ui}) => ui.restaurantPhoto.visibleTakePhotoGuideBottomSheet);
  const close = () =>
    dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({visibleTakePhotoGuideBottomSheet: false}));

  return (
    <ModalBottomSheet visible={isVisible} onDismiss={close}>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <View style={styles.header}>
          <AppText fontWeight="Bold" fontSize="S16" role="heading" style={styles.title}>
            {t('my_restaurant.coverPhotoGrading.photography')}
          </AppText>
          <AppIcon
            accessibilityLabel={t('common.close')}
            icon={<Icon name="CloseRegular" width={20} height={20} color={Gray[700]} />}
            onPress={close}
            style={styles.close}
            testID="takePhotoGuide_close"
          />
        </View>
        <HowToTakePhoto style={styles.tips} />
      </ScrollView>
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  page: {paddingVertical: Space.S24},
  header: {flexDirection: 'row', alignItems: 'center', marginBottom: Space.S4},
  title: {flex: 1},
  close: {padding: Space.S12, marginRight: -Space.S12},
  tips: {padding: Space.S12, borderRadius: Radius.R8, backgroundColor: Gray[75]},
});
