/*
 * Draws the rows for the app itself as one `SettingList`. The handlers come from `useSetting`,
 * except the one for the language: its dialog belongs to the parent screen, which passes in a
 * function that opens it. None of these rows is ever hidden, so the section looks the same for
 * every user and shop.
 */
import {t} from '@/i18n/i18n';

import {SettingList} from './SettingList';
import {useSetting} from './useSetting';

/** Settings of the app on this device, and links to support, terms and feedback. */
export function About({openLanguageDialog}: {openLanguageDialog: () => void}) {
  // Only the handlers are needed here; the red dot and the staff spinner are used by other
  // sections.
  const {navigateSetting} = useSetting();
  return (
    <SettingList
      title={t('settings.about.title')}
      settings={[
        {name: 'language', icon: 'Language', text: t('settings.about.language'), onPress: openLanguageDialog},
        {
          name: 'notificationSound',
          icon: 'Notification',
          text: t('settings.notificationSound.title'),
          onPress: navigateSetting.notification,
        },
        {name: 'support', icon: 'Question', text: t('settings.about.support'), onPress: navigateSetting.support},
        {name: 'pdpa', icon: 'Lock', text: t('settings.about.pdpa'), onPress: navigateSetting.pdpa},
        {
          name: 'termCondition',
          icon: 'TermsAndConditions',
          text: t('settings.about.term'),
          onPress: navigateSetting.termCondition,
        },
        {name: 'feedback', icon: 'Conversation', text: t('settings.about.feedback'), onPress: navigateSetting.feedback},
        {name: 'rateApp', icon: 'SmileFace', text: t('settings.about.rate'), onPress: navigateSetting.rateApp},
      ]}
    />
  );
}
