/*
 * Builds the help centre from the remote configuration: three featured questions and a link to the
 * others, followed by test mode, guides and the contact button. The questions carry a Thai and an
 * English label, and the choice between them is left to `Faq`. Presses on the guides and switching
 * test mode on go to the help centre's tracker; switching it off isn't tracked here.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

import {ContactSupportButton} from '../../components/ContactSupportButton';
import {Faq} from '../../components/Faq';
import {Guides} from '../../components/Guides';
import {TestMode} from '../../components/TestMode';
import {trackSupportCenterHomeImpress, trackSupportCenterPress} from '../../supportCenterTracker';

/** The help centre. */
export default function SupportCenterHome() {
  // Undefined until the configuration has been loaded. The selector makes the page appear by
  // itself once it arrives.
  const config = useAppSelector(state => state.config.value?.omxConfig);
  // Runs once per mount and above the early return, so a visit counts even while the configuration
  // is still absent.
  useEffect(() => trackSupportCenterHomeImpress(), []);
  // The questions are read straight from `config` below, so the whole page waits for it, including
  // the parts that don't use it.
  if (!config) return null;
  return (
    <ScrollView contentContainerStyle={Column.List} style={styles.screen} testID="supportCenterHome">
      <Faq
        faq1={{
          label: {th: config.zendeskFaq1LabelTh, en: config.zendeskFaq1LabelEn},
          articleUrl: config.zendeskFaq1ArticleUrl,
        }}
        faq2={{
          label: {th: config.zendeskFaq2LabelTh, en: config.zendeskFaq2LabelEn},
          articleUrl: config.zendeskFaq2ArticleUrl,
        }}
        faq3={{
          label: {th: config.zendeskFaq3LabelTh, en: config.zendeskFaq3LabelEn},
          articleUrl: config.zendeskFaq3ArticleUrl,
        }}
        otherFaq={{articleUrl: config.zendeskOtherFaqArticleUrl}}
      />
      <View style={styles.band} />
      <AppText fontWeight="Bold" fontSize="S18" role="heading" style={styles.title}>
        {t('supportCenter.otherSupport')}
      </AppText>
      <TestMode onChange={isOn => isOn && trackSupportCenterPress('onTestOrder')} />
      <Guides trackPress={trackSupportCenterPress} />
      <ContactSupportButton />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  band: {height: Space.S8, backgroundColor: Gray[25]},
  title: {margin: Space.S16, marginBottom: Space.S4},
});
