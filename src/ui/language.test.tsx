/*
 * Draws a lazily loaded form in Chinese, types into it, then lets the mocked flag client report
 * that Chinese is disabled. The words on screen and the date library must turn English while the
 * typed text stays, so the form has to redraw in place and not be mounted anew.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';

import {unleashClient} from '@/config/flagClient';
import {dateLib} from '@/i18n/dates';
import {i18n, t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {useAppLanguage} from '@/i18n/useAppLanguage';
import {runBackend} from '@/testing/backend';

import {AppText} from './AppText';
import {FormTextField} from './FormTextField';
import {lazyWithoutPlaceholder} from './lazyComponent';
import {memo} from './memo';

runBackend();

/**
 * Has no props, so its parent's redraws don't reach it: only the subscription to the language in
 * `memo` can change its text.
 */
const Row = memo(() => <AppText testID="row">{t('menu.title')}</AppText>);

function Form() {
  const [name, setName] = useState('');
  return (
    <>
      <FormTextField $label={t('settings.language')} onChangeText={setName} testID="name" value={name} />
      <Row />
    </>
  );
}

const Page = lazyWithoutPlaceholder(async () => ({default: Form}));
/** The same element at each drawing, as in navigators: React then redraws only parts that ask for it. */
const page = <Page />;

function App() {
  useAppLanguage();
  return page;
}

it('when a flag disables Chinese, all open pages change to English and keep typed text', async () => {
  const isEnabled = jest.spyOn(unleashClient.Context, 'isEnabled').mockReturnValue(false);
  i18n.locale = Locale.ZH;
  const words = () => [screen.getByTestId('name').props.accessibilityLabel, screen.getByTestId('row').props.children];
  // The expected words, read with an explicit locale and so independent of the current one.
  const shown = (locale: Locale) => [t('settings.language', {locale}), t('menu.title', {locale})];
  render(<App />);
  fireEvent.changeText(await screen.findByTestId('name'), 'Som');
  expect(words()).toEqual(shown(Locale.ZH));

  // Only the flag that disables Chinese is on; other flags stay off.
  isEnabled.mockImplementation(name => name === 'dpq.omx-app.chinese-language.disabled');
  await act(async () => void unleashClient.Context.emit('ready'));
  expect(words()).toEqual(shown(Locale.EN));
  expect([screen.getByTestId('name').props.value, dateLib.locale()]).toEqual(['Som', 'en']);
});
