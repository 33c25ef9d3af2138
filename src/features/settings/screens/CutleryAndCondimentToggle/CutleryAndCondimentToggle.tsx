/*
 * Shows one switch for condiments and one for cutlery, with a picture that matches the two. Each
 * switch has its own `useOfferToggle`, which holds the value, flips it on a press and saves it.
 * The screen has no state of its own and picks the picture from both values in each render. The
 * picture therefore changes with the press, before the server has answered.
 */
import {useEffect} from 'react';
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {currentLocale, t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Space} from '@/ui/tokens';

import {useOfferToggle} from './useOfferToggle';

/**
 * The keys are the languages of the pictures. `currentLocale()` picks one of them, so a further
 * language needs a picture in each of the three sets.
 */
type Pictures = Record<'th' | 'en', ImageSourcePropType>;

/**
 * The paths are written out because the bundler resolves `require` while it builds the app; a path
 * put together from the locale at run time wouldn't be found.
 */
const both: Pictures = {
  th: require('../../../../../assets/condimentAndCutlery/both_th.webp'),
  en: require('../../../../../assets/condimentAndCutlery/both_en.webp'),
};
const condimentOnly: Pictures = {
  th: require('../../../../../assets/condimentAndCutlery/condiment_th.webp'),
  en: require('../../../../../assets/condimentAndCutlery/condiment_en.webp'),
};
const cutleryOnly: Pictures = {
  th: require('../../../../../assets/condimentAndCutlery/cutlery_th.webp'),
  en: require('../../../../../assets/condimentAndCutlery/cutlery_en.webp'),
};

/**
 * The pair is checked first, since the check for condiments alone would also match when both are
 * on. For example, (true, true) gives `both` and (false, true) gives `cutleryOnly`. With (false,
 * false) the result is `undefined`, and the screen leaves out the heading together with the
 * picture.
 */
function getPreview(hasCondiment: boolean, hasCutlery: boolean): Pictures | undefined {
  if (hasCondiment && hasCutlery) return both;
  if (hasCondiment) return condimentOnly;
  return hasCutlery ? cutleryOnly : undefined;
}

const trackImpression = () => customTrackEvent({ec: 'cutleryAndCondimentToggle', ea: EVENT_ACTION.impress});

/** Switches whether customers can order cutlery and condiments with their food. */
export default function CondimentAndCutlery() {
  // Two calls of the hook keep separate counts of presses and saves, so a failed save of one offer
  // doesn't move the other switch.
  const [hasCondiment, toggleCondiment] = useOfferToggle('condiment');
  const [hasCutlery, toggleCutlery] = useOfferToggle('cutlery');
  // Runs once per mount, so switching an offer doesn't send the impression again.
  useEffect(trackImpression, []);
  const preview = getPreview(hasCondiment, hasCutlery);

  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <AppText color={Gray[550]}>{t('condimentAndCutlery.description')}</AppText>
        <Offer
          icon="Condiment"
          text={t('condimentAndCutlery.condiment')}
          isOn={hasCondiment}
          onToggle={toggleCondiment}
          testID="condiment_toggle"
        />
        <Offer
          icon="Cutlery"
          text={t('condimentAndCutlery.cutlery')}
          isOn={hasCutlery}
          onToggle={toggleCutlery}
          testID="cutlery_toggle"
        />
        {preview && (
          <>
            <AppText role="heading" fontSize="S16" fontWeight="Bold" style={styles.heading}>
              {t('condimentAndCutlery.preview')}
            </AppText>
            <Image
              source={preview[currentLocale()]}
              resizeMode="contain"
              style={styles.preview}
              testID="condiment_cutlery_preview"
            />
          </>
        )}
        <AppText color={Gray[550]}>{t('condimentAndCutlery.remark')}</AppText>
      </ScrollView>
    </CustomSafeAreaView>
  );
}

type OfferProps = {icon: IconName; text: string; isOn: boolean; onToggle: () => void; testID: string};

/**
 * The label and the switch call the same `onToggle`. It takes no value and flips the current one,
 * so a single press must reach only one of them; that is why they are siblings and the switch
 * isn't inside the touchable label.
 */
const Offer = ({icon, text, isOn, onToggle, testID}: OfferProps) => (
  <View style={styles.offer}>
    {/* Hidden from screen readers, since the switch has the same label. */}
    <TouchableOpacity aria-hidden focusable={false} onPress={onToggle} style={styles.label}>
      <Icon name={icon} width={24} height={24} color={Gray[500]} />
      <AppText fontSize="S16" style={styles.text}>
        {text}
      </AppText>
    </TouchableOpacity>
    <CustomSwitch accessibilityLabel={text} onValueChange={onToggle} testID={testID} value={isOn} />
  </View>
);

/**
 * The preview's height follows from its width through `aspectRatio`: 292 wide gives 235 high, and
 * 584 wide gives 470. The space is thus known before the picture is drawn.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S8, padding: Space.S16},
  offer: {flexDirection: 'row', alignItems: 'center'},
  label: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 50, paddingRight: Space.S12},
  text: {flex: 1},
  heading: {marginTop: Space.S16},
  preview: {width: '100%', height: 'auto', aspectRatio: 292 / 235},
});
