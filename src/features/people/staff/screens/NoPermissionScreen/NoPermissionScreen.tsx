/*
 * Shows a full-page message with a picture and two ways out, a close icon and a button. Both call
 * the same leave function, so they can't differ in where the user ends up. The screen reads no
 * params and changes no state.
 */
import {StyleSheet, useWindowDimensions} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppIcon} from '@/ui/AppIcon';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Images} from '@/ui/images/Images';
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Tells users that their role doesn't allow this action. */
export default function NoPermissionScreen() {
  // Follows the window, so the picture is resized after a rotation. A width of 400 gives it 320,
  // which matches the 80% of the column below.
  const {width} = useWindowDimensions();
  const leave = useLeaveScreen();
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page} testID="noPermissionScreen">
      <AppIcon
        accessibilityLabel={t('common.close')}
        icon={<Icon name="Close" width={16} height={16} color={Gray[700]} />}
        onPress={leave}
        style={styles.close}
        testID="noPermission_close"
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Images.LockedBear width={0.8 * width} height={140} />
        <Message title={t('campaign.title')} text={t('campaign.subTitle')} />
        <AppButton onPress={leave} style={styles.button} testID="noPermission_back" text={t('campaign.understood')} />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `flexGrow` centres short content vertically, and still lets it scroll when it is taller than the
 * window. The column stops growing at 480, which 80% reaches at a width of 600.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  close: {alignSelf: 'flex-start', padding: Space.S16},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: Space.S12,
    width: '80%',
    maxWidth: 480,
  },
  button: {alignSelf: 'stretch', marginTop: Space.S12},
});
