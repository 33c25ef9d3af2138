/*
 * Shows a full-page banner with two ways out: the join button dispatches the action that opens the
 * GP form, and the link below the box goes to the home screen. The page keeps no state and saves
 * nothing about the choice.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {getHomeScreenName, navigate} from '@/base/navigate';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {openGpForm} from '../../steps/openGpForm';
import {GPBannerPicture} from '../../steps/pictures';
import {trackOnboardingGPBanner} from '../../steps/trackers';

// This advertisement is in Thai, whatever the app's language.
const texts = {
  title: 'เข้าร่วมโครงการ Roamly GP วันนี้',
  body: 'รับสิทธิพิเศษโปรโมทร้านบน Kelvra และ Roamly\n ด้วยค่าส่งฟรี 3 กม. แรก! พร้อมใช้งานฟีเจอร์ "รับที่ร้าน"\n และอื่นๆ ได้ทันที',
  join: 'เข้าร่วม Roamly GP',
  skip: 'ข้าม',
};

/** Invites a shop again that has skipped the sign-up for the commission (GP) programme. */
export default function GPBanner() {
  const dispatch = useAppDispatch();
  // Tracks the banner once per mount, not on each render. The arrow function returns the result of
  // `impress`, and React would take a returned function as the cleanup, so `impress` shouldn't
  // return anything else.
  useEffect(() => trackOnboardingGPBanner.impress(), []);
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.box}>
          <GPBannerPicture width="100%" height={200} />
          <AppText role="heading" fontSize="S18" fontWeight="Bold" textAlign="center">
            {texts.title}
          </AppText>
          <AppText textAlign="center" style={styles.body}>
            {texts.body}
          </AppText>
          <AppButton onPress={() => dispatch(openGpForm())} testID="onboardingGP_joinGP" text={texts.join} />
        </View>
        <TouchableOpacity hitSlop={12} onPress={() => navigate(getHomeScreenName())} testID="onboardingGpBanner_skip">
          <AppText style={styles.skip}>{texts.skip}</AppText>
        </TouchableOpacity>
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `flexGrow` lets short content fill the page and sit in the middle, while content taller than the
 * screen can still scroll. The box takes the full width up to 480, and on a wider screen, such as
 * a tablet, it stays at 480 and is centred.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: Space.S16},
  box: {
    width: '100%',
    maxWidth: 480,
    marginTop: 32,
    marginBottom: 24,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: 4,
  },
  body: {marginTop: 8, marginBottom: 16, lineHeight: 24},
  skip: {textDecorationLine: 'underline'},
});
