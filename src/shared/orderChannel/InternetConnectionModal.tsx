/*
 * Draws a sheet at the bottom of the window that tells how to get a device back online. It holds
 * no state: the caller decides through `visible` whether it is open, and the close button only
 * calls `onClose`. A picture and the first step depend on the platform, while the second step and
 * its two substeps are the same on both. The steps share one row layout, and the texts come from
 * the translations.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {OverApp} from '@/ui/OverApp';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Gray, Green, Opacity, Radius, Space} from '@/ui/tokens';

import {AndroidConnection, IosConnection} from './connectionPictures';

/**
 * The common start of the translation keys below, so `${texts}.step2` becomes
 * `order.orderList.internetConnection.step2`.
 */
const texts = 'order.orderList.internetConnection';

/**
 * `badge` is a string, not a number, because the substeps take theirs from the translations.
 */
type StepProps = {badge: string; isIndented?: boolean; children: ReactNode};

/**
 * The text takes the width that the badge leaves and wraps there. The badge stays at the first
 * line of a long text, because it aligns itself to the top of the row.
 */
const Step = ({badge, isIndented, children}: StepProps) => (
  <View style={[styles.step, isIndented && styles.indented]}>
    <View style={[styles.badge, isIndented && styles.wideBadge]}>
      <AppText fontSize="S12" fontWeight="Medium" style={styles.badgeText}>
        {badge}
      </AppText>
    </View>
    <View style={styles.stepText}>{children}</View>
  </View>
);

/**
 * Serves both as the base style and as the entries between the coloured words. The order of the
 * four entries has to fit the order of the parts in each translated text: plain, WiFi, plain,
 * Cellular.
 */
const grey = {color: Gray[550]};

/** Shows the words "WiFi" and "Cellular" in the colours of their icons in the picture. */
const Signals = ({children}: {children: string}) => (
  <TextMultipleStyle baseStyle={grey} stylePositions={[grey, {color: Blue[600]}, grey, {color: Green[600]}]}>
    {children}
  </TextMultipleStyle>
);

type Props = {visible: boolean; onClose: () => void};

/** Instructions for staff whose device has lost its connection. */
export function InternetConnectionModal({visible, onClose}: Props) {
  // Changes when the device is turned, so the limit of the sheet follows: in a window 800 high, it
  // is at most 560. Longer content scrolls under the header, which keeps the close button in
  // reach.
  const {height} = useWindowDimensions();
  // Added to the padding inside the scrolled content, so the last step can move clear of the
  // system's area while the sheet's background still reaches the edge.
  const {bottom} = useSafeAreaInsets();
  // Any system other than iOS gets the Android picture and text.
  const isIos = facts.os === 'ios';
  // Used twice: as the heading, and as the name that screen readers get for the whole sheet.
  const title = t(`${texts}.title`);
  return (
    <OverApp animationType="fade" accessibilityLabel={title} visible={visible}>
      <View style={styles.backdrop}>
        <View style={[styles.sheet, {maxHeight: 0.7 * height}]} testID="orderList_connectionHelp">
          <View style={styles.header}>
            <AppText role="heading" fontSize="S16" fontWeight="Bold" style={styles.title}>
              {title}
            </AppText>
            <TouchableOpacity
              accessibilityLabel={t('common.close')}
              onPress={onClose}
              style={styles.close}
              testID="orderList_connectionHelpClose"
            >
              <Icon name="CloseRegular" width={24} height={24} color={Gray[550]} />
            </TouchableOpacity>
          </View>
          <ScrollView bounces={false} contentContainerStyle={[styles.body, {paddingBottom: Space.S16 + bottom}]}>
            {isIos ? <IosConnection /> : <AndroidConnection />}
            <AppText fontWeight="Medium" color={Gray[550]}>
              {t(`${texts}.description`)}
            </AppText>
            <Step badge="1">
              <AppText color={Gray[550]}>{t(`${texts}.${isIos ? 'step1_ios' : 'step1_android'}`)}</AppText>
            </Step>
            <Step badge="2">
              <Signals>{t(`${texts}.step2`)}</Signals>
            </Step>
            <Step isIndented badge={t(`${texts}.step2_1.number`)}>
              <Signals>{t(`${texts}.step2_1.description`)}</Signals>
            </Step>
            <Step isIndented badge={t(`${texts}.step2_2.number`)}>
              <Signals>{t(`${texts}.step2_2.description`)}</Signals>
            </Step>
          </ScrollView>
        </View>
      </View>
    </OverApp>
  );
}

/**
 * The badge is at least 20 by 20 with a radius of 10, so a single digit sits in a circle, and
 * longer text stretches it to a pill. Its line height of 20 fills that height. The substeps'
 * margin of 28 leaves room for a badge of 20 and a gap of 8.
 */
const styles = StyleSheet.create({
  backdrop: {flex: 1, justifyContent: 'flex-end', alignItems: 'center', backgroundColor: Opacity.BACKGROUND_MODAL},
  sheet: {
    width: '100%',
    maxWidth: 640,
    borderTopLeftRadius: Radius.R8,
    borderTopRightRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  header: {flexDirection: 'row', alignItems: 'center', paddingLeft: Space.S16},
  title: {flex: 1},
  close: {padding: Space.S12},
  body: {gap: Space.S12, paddingHorizontal: Space.S16},
  step: {flexDirection: 'row', gap: Space.S8},
  indented: {marginLeft: 28},
  stepText: {flex: 1},
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
    minWidth: 20,
    minHeight: 20,
    marginTop: Space.S2,
    borderRadius: 10,
    backgroundColor: Gray[100],
  },
  // In Thai and Chinese, these badges have a word and a number.
  wideBadge: {paddingHorizontal: Space.S4},
  badgeText: {lineHeight: 20},
});
