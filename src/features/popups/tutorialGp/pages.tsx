/*
 * Draws the four tutorial pages through one shared frame, `Page`, with a picture, a heading and
 * texts that scroll above a button. The pages keep no state: the caller decides which one is
 * mounted and what its button does. Two of them choose by language which text to emphasise.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {isThaiLocale, t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText, type AppTextProps} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {FontWeight, Gray, Orange, Red, Space} from '@/ui/tokens';

import {CollectPicture, PaidPicture, ReportPicture, WelcomePicture} from './pictures';

type PageProps = {title: string; picture: ReactNode; button: string; onPress: () => void; children: ReactNode};

/**
 * The button is outside the `ScrollView`, so it stays in reach however long the texts are. Its
 * `testID` is the same on all pages, also on the last one, where it ends the tutorial.
 */
const Page = ({title, picture, button, onPress, children}: PageProps) => (
  <>
    <ScrollView bounces={false} contentContainerStyle={styles.page}>
      {picture}
      <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
        {title}
      </AppText>
      {children}
    </ScrollView>
    <AppButton onPress={onPress} style={styles.button} testID="tutorialGp_next" text={button} />
  </>
);

/**
 * The props come after the defaults, so a page can replace them, as the link in `Report` does with
 * the colour.
 */
const Paragraph = (props: AppTextProps) => <AppText color={Gray[700]} textAlign="center" {...props} />;

/**
 * In the order of the pages that follow the start page. `as const` keeps the names as literal
 * types, so the translation keys built from them stay exact.
 */
const services = ['epayment', 'pickup', 'report'] as const;

type Props = {nextPage: () => void};

export const StartPage = ({nextPage}: Props) => (
  <Page button={t('gp.gp_start')} onPress={nextPage} picture={<WelcomePicture />} title={t('gp.welcome_gp')}>
    <Paragraph>{t('gp.tutorial.description')}</Paragraph>
    <Paragraph fontWeight="Bold">{t('gp.tutorial.gp_services')}</Paragraph>
    {services.map(service => (
      <View key={service} style={styles.chip}>
        <Paragraph>{t(`gp.tutorial.services.${service}`)}</Paragraph>
      </View>
    ))}
  </Page>
);

// `Epayment` and `PickUp` emphasise the words "No need to collect cash". In Thai, these words are one text further
// down.

export function Epayment({nextPage}: Props) {
  // For the text without emphasis, the `&&` gives false, which React Native ignores as a style.
  const isThai = isThaiLocale();
  return (
    <Page button={t('gp.gp_next')} onPress={nextPage} picture={<PaidPicture />} title={t('gp.tutorial.epayment.title')}>
      <Paragraph>{t('gp.tutorial.epayment.description1').trim()}</Paragraph>
      <Paragraph style={!isThai && [styles.emphasis, FontWeight.Bold]}>
        {t('gp.tutorial.epayment.description2')}
      </Paragraph>
      <Paragraph style={isThai && styles.emphasis}>{t('gp.tutorial.epayment.description3')}</Paragraph>
      <Paragraph>{t('gp.tutorial.epayment.description4')}</Paragraph>
    </Page>
  );
}

export function PickUp({nextPage}: Props) {
  const isThai = isThaiLocale();
  // Goes on one of two nested texts. React Native lets a text inside another text flow on in the
  // same line, so both parts read as one paragraph. As siblings, they would be separate blocks
  // with a gap between them.
  const emphasis = [styles.emphasis, FontWeight.Bold];
  return (
    <Page
      button={t('gp.gp_next')}
      onPress={nextPage}
      picture={<CollectPicture />}
      title={t('gp.tutorial.pickup.title')}
    >
      <Paragraph>{t('gp.tutorial.pickup.description1')}</Paragraph>
      <Paragraph>{t('gp.tutorial.pickup.description2')}</Paragraph>
      <Paragraph>
        <Paragraph style={!isThai && emphasis}>{t('gp.tutorial.pickup.description3')}</Paragraph>
        <Paragraph style={isThai && emphasis}>{t('gp.tutorial.pickup.description4')}</Paragraph>
      </Paragraph>
    </Page>
  );
}

/**
 * The link to the video doesn't call `onRequestClose`, so the tutorial stays open until the user
 * finishes it with the button.
 */
export const Report = ({vdoUrl, onRequestClose}: {vdoUrl: string; onRequestClose: () => void}) => (
  <Page
    button={t('gp.gp_finish')}
    onPress={onRequestClose}
    picture={<ReportPicture />}
    title={t('gp.tutorial.report.title')}
  >
    <Paragraph>{t('gp.tutorial.report.description1')}</Paragraph>
    <Paragraph>{t('gp.tutorial.report.description2')}</Paragraph>
    <Paragraph>{t('gp.tutorial.report.description3')}</Paragraph>
    <Paragraph fontWeight="Bold">{t('gp.tutorial.report.more_detail')}</Paragraph>
    <Paragraph
      color={Orange[600]}
      onPress={() => openOutside(vdoUrl)}
      role="link"
      style={styles.link}
      testID="tutorialGp_video"
    >
      {t('gp.tutorial.report.vdo_tutorial')}
    </Paragraph>
  </Page>
);

/**
 * `flexGrow: 1` centres short content in the visible area and lets long content grow beyond it and
 * scroll. `flex: 1` would tie the content to the visible height instead. The button takes 92% of
 * the width up to 608: on a screen 400 wide it is 368, and from about 661 it stops growing.
 */
const styles = StyleSheet.create({
  page: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S12, padding: Space.S16},
  button: {alignSelf: 'center', width: '92%', maxWidth: 608, marginBottom: Space.S16},
  chip: {paddingVertical: Space.S8, paddingHorizontal: Space.S16, borderRadius: 22, backgroundColor: Gray[50]},
  emphasis: {color: Red[600], textDecorationLine: 'underline'},
  link: {textDecorationLine: 'underline'},
});
