/*
 * Offers one button that uploads the activity log. While the upload runs, `isUploading` shows the
 * saving indicator; after it, an alert confirms the result, and its close button leaves the
 * screen.
 */
import {StyleSheet, View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {userLog} from '@/base/userLog';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Sends the activity log to support. */
export default function ActivityLog() {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const [uploadUserLog, isUploading] = useOneAtATime(async () => {
    // Must be awaited before the alert is dispatched. If the upload rejects, the function ends
    // here, so no alert appears and staff stay on the screen, where they can press again.
    await userLog.upload();
    dispatch(
      actionsAlert.setCustomAlert(t('activityLog.alert.title'), t('activityLog.alert.description'), [
        {text: t('common.close'), onPress: leave},
      ]),
    );
  });
  return (
    <CustomSafeAreaView style={styles.screen}>
      <Saving isSending visible={isUploading} />
      <View style={styles.page}>
        <AppText color={Gray[700]} fontSize="S16">
          {t('activityLog.log')}
        </AppText>
        <AppButton mode="secondary" onPress={uploadUserLog} testID="activityLog_send" text={t('activityLog.send')} />
      </View>
    </CustomSafeAreaView>
  );
}

/**
 * `Column.Form` is spread first, so the gap and padding given here win over its own.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S24},
});
