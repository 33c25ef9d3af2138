/*
 * Renders a full-page explanation: a picture of the button, a list of short texts with icons, and
 * two ways to close it. Both buttons go through `dismiss`, which tracks the press, saves that the
 * introduction was seen, and only then leaves the page. The texts and the saving come from hooks
 * of one shared module, so this component holds no state of its own.
 */
import {useEffect} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {currentLocale, t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';

import {PressReady} from '../../components/list/pictures';
import {useOrderListTracker} from '../../orderListTracker';
import {
  useReadyToPickupIntroductionData,
  useShowReadyToPickUpIntroduction,
} from '../../useShowReadyToPickUpIntroduction';

/** Explains the ready button. Shown once for each business. */
const ReadyToPickupIntroduction: Screen = ({navigation}) => {
  const {saveSeenIntroduction} = useShowReadyToPickUpIntroduction();
  // The picture takes a quarter of the window's height, but at most 240: a height of 800 gives
  // 200, and 1200 gives 240 instead of 300.
  const {height} = useWindowDimensions();
  const items = useReadyToPickupIntroductionData();
  const {trackReadyToPickupIntroImpress, trackReadyToPickupIntroClick} = useOrderListTracker();
  useEffect(() => trackReadyToPickupIntroImpress(), [trackReadyToPickupIntroImpress]);

  // `category` only tells the tracking which button was pressed; the rest is the same for both.
  // The click is tracked before the wait, so a repeated press counts as well, although it no
  // longer navigates. Going back waits for the save to succeed.
  const dismiss = async (category: string) => {
    trackReadyToPickupIntroClick(category);
    await saveSeenIntroduction();
    // Staff may press again while the first press is being saved.
    if (navigation.isFocused()) navigation.goBack();
  };
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page} testID="readyToPickupIntroduction">
      <CloseButton onPress={() => dismiss('closeButton')} testID="readyToPickupIntroduction_close" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <PressReady
            // Like the texts below, only in Thai or English.
            label={t('order.readyToPickup.button', {locale: currentLocale()})}
            width="100%"
            height={Math.min(240, height / 4)}
          />
        </View>
        {items.map(({title, description, icon}) => (
          <View key={icon} style={styles.item}>
            <Icon name={icon} width={24} height={24} color={Gray[400]} />
            <View style={styles.texts}>
              <AppText fontSize="S16" fontWeight="Bold">
                {title}
              </AppText>
              <AppText color={Gray[550]}>{description}</AppText>
            </View>
          </View>
        ))}
      </ScrollView>
      <View style={styles.footer}>
        <AppButton
          onPress={() => dismiss('agreeButton')}
          testID="readyToPickupIntroduction_understood"
          text={t('order.readyToPickup.introduction.understood')}
        />
      </View>
    </CustomSafeAreaView>
  );
};

/**
 * `flexGrow` with `justifyContent` centres short content vertically and still lets long content
 * scroll. The content and the footer share the width limit of 480, so on a wide screen the button
 * lines up with the texts.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    gap: Space.S24,
    width: '100%',
    maxWidth: 480,
    padding: Space.S16,
  },
  picture: {alignSelf: 'center'},
  item: {flexDirection: 'row', gap: Space.S12},
  texts: {flex: 1, gap: Space.S4},
  footer: {alignSelf: 'center', width: '100%', maxWidth: 480, padding: Space.S16},
});

export default ReadyToPickupIntroduction;
