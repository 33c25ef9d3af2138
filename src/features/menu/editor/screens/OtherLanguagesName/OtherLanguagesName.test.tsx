/*
 * Opens the name screen above a blank home screen and checks what confirming writes into the
 * store, and how the platform's translation stands in for a missing name. `open` resets the store
 * before it renders, so each case starts with empty forms and `written` shows only what that case
 * has stored.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import OtherLanguagesName from './OtherLanguagesName';

const {dispatch, getState} = store;

const {Menu, MenuGroup, MenuOption, OptionProperty} = MenuLanguagesKind;

async function open(params: Parameters<typeof navigate<'otherLanguagesName'>>[1]) {
  dispatch({type: 'RESET'});
  await renderNavigation({home: blank, otherLanguagesName: OtherLanguagesName});
  await act(async () => navigate('otherLanguagesName', params));
}

const field = () => screen.getByTestId('otherLanguagesName_english');
const press = (name: string) => act(async () => void fireEvent.press(screen.getByTestId(`otherLanguagesName_${name}`)));

/**
 * The English names in the order item, group, option, choice, which the expected arrays below
 * follow. Reading all four proves that no other form was touched. The form of a choice lies inside
 * the option's page.
 */
const written = () => {
  const {editMenuPage, editMenuGroupPage, editOptionPage} = getState().ui;
  const names = [editMenuPage, editMenuGroupPage, editOptionPage, editOptionPage.editPropertyValue];
  return names.map(({englishName}) => englishName.value);
};

test.each([
  [Menu, 160, ['Tea', '', '', '']],
  [MenuGroup, 150, ['', 'Tea', '', '']],
  [MenuOption, 255, ['', '', 'Tea', '']],
  [OptionProperty, 255, ['', '', '', 'Tea']],
  [undefined, undefined, ['', '', '', '']],
])(
  'a name of kind %s (up to %s characters) is put into the form of its own editor',
  async (key, maxLength, expected) => {
    // Starts with a different name, so a stored "Tea" must come from the typed text.
    await open({key, english: 'Tee'});
    expect(field().props.maxLength).toBe(maxLength);
    fireEvent.changeText(field(), 'Tea');
    await press('confirm');
    // The screen closes after confirming even when the kind is undefined and no form takes the
    // name.
    expect([written(), openScreens()]).toEqual([expected, 'main home']);
  },
);

test('an empty name is replaced by the translation', async () => {
  await open({key: Menu, english: 'Own tea', autoEnglish: 'Tea'});
  fireEvent.changeText(field(), '');
  expect(screen.getByText(t('expat.autoTranslateInfo.autoUseTranslate'))).toBeTruthy();
  await press('confirm');
  expect(written()[0]).toBe('Tea');
});

test('the button restores the translation, if there is one', async () => {
  await open({key: Menu, english: 'Own tea', autoEnglish: 'Tea'});
  await press('translate');
  expect(field().props.value).toBe('Tea');
  screen.unmount();
  await open({key: Menu, english: 'Own tea'});
  await press('translate');
  // Without a translation the button leaves the name alone and only shows a message.
  expect([field().props.value, getState().toast.text]).toEqual(['Own tea', t('expat.autoTranslateInfo.noTranslate')]);
});
