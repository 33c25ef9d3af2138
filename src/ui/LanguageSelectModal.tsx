import {type Ref, useImperativeHandle, useState} from 'react';
import {View} from 'react-native';

import {reset} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {wait} from '@/base/wait';
import {useChineseLanguageEnabled} from '@/config/flags';
import {isLanguageLoaded, loadTexts} from '@/i18n/builtInTexts';
import {dateLib} from '@/i18n/dates';
import {changeLanguage, i18n, t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsBranch} from '@/store/operations/branch';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk} from '@/store/types';
import {AppModal} from './AppModal';
import {Radio} from './Radio';
import {FontSize, Space} from './tokens';

export type LanguageSelectHandle = {openModal: () => void};

/** Each name is in its own language, for users who can't read the app's current language. */
const languages = [
  {locale: Locale.TH, name: 'ภาษาไทย'},
  {locale: Locale.EN, name: 'English'},
  {locale: Locale.ZH, name: '中文'},
];

/** Milliseconds until the language dialog has closed. */
const DIALOG_CLOSES_MS = 100;
/** Milliseconds until the alert has closed. Without this wait, the old page would briefly be in the new language. */
const ALERT_CLOSES_MS = 300;

/** Changes the language and restarts at the first screen, to load texts from the server again. */
const restartIn =
  (locale: Locale): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await wait(ALERT_CLOSES_MS);
    await changeLanguage(locale);
    dateLib.locale(locale);
    // "All branches" is stored with its name in the old language.
    if (getState().branch.id === ALL_BRANCHES) dispatch(actionsBranch.reset());
    reset({routes: [{name: 'main'}]});
  };

export function LanguageSelectModal({ref}: {ref: Ref<LanguageSelectHandle>}) {
  const dispatch = useAppDispatch();
  const hasChinese = useChineseLanguageEnabled();
  const [isVisible, setIsVisible] = useState(false);
  const close = () => setIsVisible(false);
  useImperativeHandle(ref, () => ({openModal: () => setIsVisible(true)}));

  /** Asks in the chosen language, since the user may not understand the old one. */
  const choose = async (locale: Locale) => {
    if (locale === i18n.locale) return;
    close();
    // Browsers may still have to load the texts. If that takes too long, the alert is in the old language.
    await Promise.all([wait(DIALOG_CLOSES_MS), settleOrTimeOut(loadTexts(locale))]);
    const language = {locale: isLanguageLoaded(locale) ? locale : i18n.locale};
    dispatch(
      actionsAlert.setCustomAlert(t('settings.language_restart', language), '', [
        {text: t('common.cancel', language)},
        {text: t('common.ok', language), onPress: () => void dispatch(restartIn(locale))},
      ]),
    );
  };

  return (
    <AppModal
      isVisible={isVisible}
      title={t('settings.select_language')}
      onBackButtonPress={close}
      onBackdropPress={close}
      onCloseButtonPress={close}
    >
      <View role="radiogroup" testID="language_dialog_view">
        {languages
          .filter(({locale}) => hasChinese || locale !== Locale.ZH)
          .map(({locale, name}) => (
            <Radio
              key={locale}
              active={locale === i18n.locale}
              onActive={() => void choose(locale)}
              style={{padding: Space.S12}}
              text={name}
              textStyle={FontSize.S16}
            />
          ))}
      </View>
    </AppModal>
  );
}
