/*
 * Shows a fixed Thai help text about silent order alerts, with two buttons placed next to the
 * steps that mention them. The button below the first steps opens the self-check screen, and the
 * one below the last step starts a support chat that is given the current restaurant. The button
 * labels come from the translations, so they follow the app's language while the article stays in
 * Thai. Each press is tracked first, then acted on.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

/** These texts only exist in Thai. */
const texts = {
  title: 'เสียงแจ้งเตือนออเดอร์ไม่ดัง หรือดังบ้างไม่ดังบ้าง',
  intro: 'วิธีตรวจสอบและแก้ไขปัญหาเบื้องต้น',
  steps: [
    '1.ตรวจสอบเสียงแจ้งเตือนของแอปอื่นๆในเครื่อง ว่ามีเสียงดังปกติหรือไม่',
    '2.ถ้าเชื่อมต่ออินเตอร์เน็ตกับ Mobile data ให้เปลี่ยนมาเชื่อมต่อด้วย Wifi ถ้าเชื่อมต่อด้วย Wifi อยู่แล้ว ให้ลองปิดแล้วเปิด Wifi ใหม่',
    '3.กดปุ่มตรวจสอบระบบด้านล่าง และ ทำตามคำแนะนำเบื้องต้นให้ครบเป็นเครื่องหมายถูกทุกข้อ',
  ],
  lastStep: '4. หากยังพบปัญหาเดิมอยู่ กรุณาติดต่อฝ่ายบริการลูกค้า',
};

/**
 * `ec` tells which button was pressed, while `el` is the same for both and ties the press to this
 * page.
 */
const trackPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'faqSound'});

/** Explains what to do if a device doesn't ring for new orders. */
export default function FaqSound() {
  // Read while rendering, because a hook can't be called from the press handler. The handler
  // passes on the value of the latest render.
  const restaurant = useRestaurant();
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.screen} testID="faqSound_page">
      <AppText fontWeight="Bold" fontSize="S18" role="heading">
        {texts.title}
      </AppText>
      <AppText fontSize="S16">{texts.intro}</AppText>
      {texts.steps.map(step => (
        <AppText key={step} fontSize="S16">
          {step}
        </AppText>
      ))}
      <AppButton
        mode="flat"
        onPress={() => {
          trackPress('troubleshooting');
          navigate('troubleShoot');
        }}
        size="medium"
        style={styles.button}
        testID="faqSound_onTroubleShoot"
        text={t('troubleshooting.title')}
      />
      <AppText fontSize="S16">{texts.lastStep}</AppText>
      <AppButton
        mode="flat"
        onPress={() => {
          trackPress('contactSupport');
          startSalesforceChat({restaurant});
        }}
        size="medium"
        startIcon={<Icon color={Gray[700]} height={24} name="Headphones" width={24} />}
        style={styles.button}
        testID="faqSound_onSupport"
        text={t('call_support')}
      />
    </ScrollView>
  );
}

/**
 * In `page`, the spread comes first so that the gap and padding given here win over those of
 * `Column.Form`.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S16},
  button: {alignSelf: 'center', minWidth: '65%'},
});
