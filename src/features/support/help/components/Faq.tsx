/*
 * Shows the frequent questions of the support center: one fixed row about sound, three questions
 * from the props, and a button for more. The sound row opens a screen of the app, while the others
 * open their article in the web view. Each press is tracked before the navigation.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {currentLocale, t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {trackSupportCenterPress} from '../supportCenterTracker';

/**
 * Each text is optional. A question without a text in the chosen language still gets a row, with
 * just the icon.
 */
export type Question = {label: {th?: string; en?: string}; articleUrl?: string};

/** `faq1` to `faq3` are also test ids and event names. */
type Props = {faq1: Question; faq2: Question; faq3: Question; otherFaq: Pick<Question, 'articleUrl'>};

/**
 * Without an article address, the web view opens with an empty `url`.
 */
function openArticle(name: string, url = '') {
  trackSupportCenterPress(name);
  navigate('omxWebview', {title: t('supportCenter.faq'), url});
}

const Row = ({text, onPress, testID}: {text?: string; onPress: () => void; testID: string}) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
    <Icon color={Orange[600]} height={24} name="Question" width={24} />
    <AppText fontSize="S16" style={styles.text}>
      {text}
    </AppText>
  </TouchableOpacity>
);

/**
 * `Object.entries` keeps the order in which the keys are written, so the rows appear as `faq1`,
 * `faq2`, `faq3`. Languages other than Thai get the English label.
 */
export const Faq = ({faq1, faq2, faq3, otherFaq}: Props) => (
  <View>
    <AppText fontWeight="Bold" fontSize="S18" role="heading" style={styles.title}>
      {t('supportCenter.faq')}
    </AppText>
    <Row
      onPress={() => {
        // The event name differs from the test id `faq_sound`, so neither can be derived from the
        // other.
        trackSupportCenterPress('faqNotiSound');
        navigate('faqSound');
      }}
      testID="faq_sound"
      text={t('supportCenter.faqSound')}
    />
    {Object.entries({faq1, faq2, faq3}).map(([name, {label, articleUrl}]) => (
      <Row
        key={name}
        onPress={() => openArticle(name, articleUrl)}
        testID={name}
        text={currentLocale() === Locale.TH ? label.th : label.en}
      />
    ))}
    <AppButton
      mode="flat"
      onPress={() => openArticle('faqOther', otherFaq.articleUrl)}
      size="medium"
      style={styles.more}
      testID="faq_other"
      text={t('supportCenter.seeMore')}
    />
  </View>
);

const styles = StyleSheet.create({
  title: {margin: Space.S16, marginBottom: Space.S4},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 52,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  text: {flex: 1},
  more: {margin: Space.S16},
});
