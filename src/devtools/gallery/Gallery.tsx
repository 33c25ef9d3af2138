/*
 * Puts all samples on one scrolling page, under a choice of language that applies to the whole
 * app. The sections come from a table of titles and components, and each is wrapped in a `Section`
 * with its title.
 */
import {NavigationContainerRefContext} from '@react-navigation/native';
import {ScrollView, StyleSheet} from 'react-native';

import {navigationRef} from '@/base/navigate';
import {changeLanguage, currentLocale, useTranslationUpdates} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {AppText} from '@/ui/AppText';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

import {ButtonSamples} from './ButtonSamples';
import {ChoiceSamples} from './ChoiceSamples';
import {CustomToastSamples} from './CustomToastSamples';
import {DialogSamples} from './DialogSamples';
import {FieldSamples} from './FieldSamples';
import {FormSamples} from './FormSamples';
import {IconSamples} from './IconSamples';
import {ListSamples} from './ListSamples';
import {LoadingSamples} from './LoadingSamples';
import {PhotoSamples} from './PhotoSamples';
import {PictureSamples} from './PictureSamples';
import {Row, Section} from './Section';
import {TokenSamples} from './TokenSamples';

/**
 * The table below takes one component for each title, so these two are joined into one.
 */
const ListAndPhotoSamples = () => (
  <>
    <ListSamples />
    <PhotoSamples />
  </>
);

/**
 * The order here is the order on the page. The titles also serve as React keys. To add a section,
 * add its component here without rendering it.
 */
const sections = {
  'Colours and text': TokenSamples,
  'Buttons and badges': ButtonSamples,
  Choices: ChoiceSamples,
  'Form fields': FormSamples,
  'Other fields and pickers': FieldSamples,
  'Dialogs, sheets and messages': DialogSamples,
  'Toasts that stay': CustomToastSamples,
  'Pages, rows and photos': ListAndPhotoSamples,
  Icons: IconSamples,
  Pictures: PictureSamples,
  'Loading screen': LoadingSamples,
};

/**
 * Each language is written in its own script, so its readers find it whatever language is set.
 */
const languages = {ไทย: Locale.TH, English: Locale.EN};

export function Gallery() {
  // `currentLocale` is a plain function and causes no render. This hook renders the page again
  // after a change, so that the right radio button is marked.
  useTranslationUpdates();
  const language = currentLocale();
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.ground}>
      <AppText fontSize="S28" fontWeight="Bold" role="heading">
        Widgets
      </AppText>
      <Row>
        {Object.entries(languages).map(([name, locale]) => (
          <Radio key={locale} active={language === locale} onActive={() => void changeLanguage(locale)} text={name} />
        ))}
      </Row>
      {/* Some widgets use navigation hooks, but the gallery lies outside the navigation container. */}
      <NavigationContainerRefContext value={navigationRef}>
        {Object.entries(sections).map(([title, Samples]) => (
          <Section key={title} title={title}>
            <Samples />
          </Section>
        ))}
      </NavigationContainerRefContext>
    </ScrollView>
  );
}

/**
 * The background fills the screen, while the content is centred and at most 900 points wide.
 */
const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: Gray.white},
  page: {alignSelf: 'center', width: '100%', maxWidth: 900, padding: Space.S16, gap: Space.S32},
});
