import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef, useState} from 'react';
import {Switch} from 'react-native';
import {store} from '@/app/store';
import {bringOrders, goBack, navigationRef, openRoute, runWithUnsavedCheck} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {BackConfirmGuard, type ConfirmBack} from './BackConfirmGuard';
import {Saving, SavingArea} from './Saving';

runBackend();
const guard = createRef<ConfirmBack>();

function Form() {
  const [hasInput, setHasInput] = useState(true);
  return (
    <>
      <BackConfirmGuard ref={guard} enabled={hasInput} />
      <Switch value={hasInput} onValueChange={setHasInput} />
    </>
  );
}

function SavedForm() {
  const [isSaving, setIsSaving] = useState(true);
  return (
    <SavingArea>
      <BackConfirmGuard enabled />
      <Saving visible={isSaving} />
      <Switch testID="saving" value={isSaving} onValueChange={setIsSaving} />
    </SavingArea>
  );
}

const setHasInput = (hasInput: boolean) => fireEvent(screen.getByRole('switch'), 'valueChange', hasInput);

const question = () => store.getState().customAlert;
const home = 'main homepage manageBranch';

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  renderNavigation({
    homepage: blank,
    form: Form,
    savedForm: SavedForm,
    other: blank,
    list: blank,
    step: blank,
    order: blank,
  });
  act(() => openRoute('form'));
});

test('asks before unsaved input goes, each time, and leaves once when told to', () => {
  act(goBack);
  act(goBack);
  expect([openScreens(), question().buttons?.length]).toEqual([`${home} form`, 2]);
  act(() => question().buttons?.[1]?.onPress?.());
  expect(openScreens()).toBe(home);
});

test('stays without a question where staff were led to new orders, while other pages that they left go with the next ones', () => {
  for (const name of ['step', 'list', 'other']) {
    act(() => openRoute(name));
    act(() => bringOrders());
  }
  expect([openScreens(), question().buttons]).toEqual([`${home} form other order`, undefined]);
});

test('stays with the page that it came from, whose data it may have', () => {
  act(() => guard.current?.back());
  for (const name of ['step', 'form']) act(() => openRoute(name));
  act(() => bringOrders());
  act(() => openRoute('other'));
  act(() => bringOrders());
  expect(openScreens()).toBe(`${home} step form other order`);
});

test('asks before anything moves, also where only a later step closes the form', () => {
  const lead = () =>
    runWithUnsavedCheck(
      () => openRoute('other'),
      () => openRoute('manageBranch'),
    );
  act(lead);
  expect([openScreens(), question().buttons?.length]).toEqual([`${home} form`, 2]);
  act(() => question().buttons?.[1]?.onPress?.());
  expect(openScreens()).toBe(home);
});

test('a way that closes two forms asks for each once, and again where it is taken anew', () => {
  const lead = () =>
    runWithUnsavedCheck(
      () => openRoute('manageBranch'),
      () => openRoute('other'),
    );
  const answer = (index: number) => act(() => question().buttons?.[index]?.onPress?.());
  act(() => openRoute('savedForm'));
  act(lead);
  answer(1);
  answer(0);
  expect(openScreens()).toBe(`${home} form savedForm`);
  act(lead);
  expect(question().title).toBe(t('back_confirm.saving.title'));
  answer(1);
  expect(question().title).toBe(t('back_confirm.title'));
  answer(1);
  expect(openScreens()).toBe(`${home} other`);
});

test('while a save is under way the question says so, and goes when that has ended', () => {
  act(() => openRoute('savedForm'));
  act(goBack);
  expect(question().title).toBe(t('back_confirm.saving.title'));
  fireEvent(screen.getByTestId('saving', {includeHiddenElements: true}), 'valueChange', false);
  expect(question()).toEqual({});
  act(goBack);
  expect([openScreens(), question().title]).toEqual([`${home} form savedForm`, t('back_confirm.title')]);
});

test('asks nothing without input, nor when another screen opens on top', () => {
  act(() => openRoute('other'));
  act(goBack);
  setHasInput(false);
  act(goBack);
  expect([openScreens(), question()]).toEqual([home, {}]);
});

test('the form leaves unasked after a save, and is guarded again from the next input on', () => {
  act(() => guard.current?.navigate('other'));
  act(goBack);
  setHasInput(false);
  setHasInput(true);
  act(goBack);
  expect(openScreens()).toBe(`${home} form`);
  act(() => guard.current?.back());
  expect(openScreens()).toBe(home);
});

test('a save that ends behind another page closes the form with its first step, and leaves that page alone', () => {
  act(() => guard.current?.back());
  for (const name of ['list', 'step', 'form', 'other']) act(() => openRoute(name));
  act(() => guard.current?.navigate('list', {saved: 1}));
  expect([openScreens(), question()]).toEqual([`${home} list other`, {}]);
  act(goBack);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({saved: 1});
});

test('the question goes once a save has closed the form, and an answer to it closes nothing else', () => {
  act(() => guard.current?.back());
  act(() => openRoute('other'));
  act(() => openRoute('form'));
  act(goBack);
  const [, leave] = question().buttons ?? [];
  act(() => guard.current?.back());
  expect(question()).toEqual({});
  act(() => leave?.onPress?.());
  expect(openScreens()).toBe(`${home} other`);
});

test.each([
  ['a notice leads to another shop', true],
  ['the shop of a notice is still on its way', false],
])('whoever stays when %s goes on with the one of the form', async (_, isThere) => {
  act(() => guard.current?.back());
  await startOverAt(backend, {email: 'chain@example.com'});
  const manage = (id: number) => {
    const shop = store.getState().chain.value?.data.find(business => business.id === id);
    return shop && store.dispatch(actionsRestaurant.set(shop));
  };
  await act(async () => manage(2001));
  act(() => openRoute('form'));
  const managed = manage(2002);
  if (isThere) await act(async () => managed);
  act(goBack);
  await act(async () => question().buttons?.[0]?.onPress?.());
  await act(async () => managed);
  expect([openScreens(), store.getState().restaurant.value?.id]).toEqual([`${home} form`, 2001]);
});
