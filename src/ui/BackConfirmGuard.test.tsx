/*
 * Opens forms with unsaved input among blank pages and checks when leaving them brings up a
 * question, and what its answers do. `Form` shares its handle through `guard`, by which tests
 * close it as after a save, while `SavedForm` is in the middle of a save until its switch ends it.
 * The question is read from `customAlert` in the store, where button 0 stays and button 1 leaves.
 * `beforeEach` has already opened `form` above the home screens, so tests that need other pages
 * below it first close it with `guard.current?.back()`.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef, useState} from 'react';
import {Switch} from 'react-native';
import {store} from '@/app/store';
import {goBack, navigationRef, openOrdersAbove, openRoute} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {t} from '@/i18n/i18n';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {BackConfirmGuard, type BackGuardHandle} from './BackConfirmGuard';
import {Saving, SavingArea} from './Saving';

runBackend();
const guard = createRef<BackGuardHandle>();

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

test('going back asks about unsaved input each time, and closes the form once staff confirm', () => {
  act(goBack);
  // The first attempt has left the form open with its question. This is a new action, so the guard
  // has to stop it again.
  act(goBack);
  expect([openScreens(), question().buttons?.length]).toEqual([`${home} form`, 2]);
  act(() => question().buttons?.[1]?.onPress?.());
  expect(openScreens()).toBe(home);
});

test('when today’s orders open, a form with unsaved input stays without a question, and other older pages close', () => {
  for (const name of ['step', 'list', 'other']) {
    act(() => openRoute(name));
    act(() => openOrdersAbove());
  }
  // `other` is the page from which the orders were opened last, so it stays as well. No buttons in
  // the store means that the guard returned before it could ask.
  expect([openScreens(), question().buttons]).toEqual([`${home} form other order`, undefined]);
});

test('when today’s orders open, a form stays together with the page that opened it', () => {
  act(() => guard.current?.back());
  for (const name of ['step', 'form']) act(() => openRoute(name));
  act(() => openOrdersAbove());
  act(() => openRoute('other'));
  act(() => openOrdersAbove());
  expect(openScreens()).toBe(`${home} step form other order`);
});

test('if only the second of two steps closes the form, the question still comes before any screen changes', () => {
  const lead = () =>
    runWithUnsavedCheck(
      () => openRoute('other'),
      () => openRoute('manageBranch'),
    );
  // Opening `other` removes no screen, so only the step to `manageBranch` meets the guard. `other`
  // must not be left open by then.
  act(lead);
  expect([openScreens(), question().buttons?.length]).toEqual([`${home} form`, 2]);
  // Leaving runs both steps again: `other` opens, then going to `manageBranch` closes it together
  // with the form.
  act(() => question().buttons?.[1]?.onPress?.());
  expect(openScreens()).toBe(home);
});

test('steps that close two forms ask once for each form, and ask again in the next run', () => {
  const lead = () =>
    runWithUnsavedCheck(
      () => openRoute('manageBranch'),
      () => openRoute('other'),
    );
  const answer = (index: number) => act(() => question().buttons?.[index]?.onPress?.());
  act(() => openRoute('savedForm'));
  act(lead);
  // Leaving `savedForm` starts the steps again, and now `form` stops them with its own question.
  // Answer 0 ends the run there, with both forms still open.
  answer(1);
  answer(0);
  expect(openScreens()).toBe(`${home} form savedForm`);
  // The consent given for `savedForm` in the first run no longer counts. The titles tell which
  // form asks: `savedForm` mentions its save, `form` doesn't.
  act(lead);
  expect(question().title).toBe(t('back_confirm.saving.title'));
  answer(1);
  expect(question().title).toBe(t('back_confirm.title'));
  answer(1);
  expect(openScreens()).toBe(`${home} other`);
});

test('during a save the question mentions the save, and closes when the save ends', () => {
  act(() => openRoute('savedForm'));
  act(goBack);
  expect(question().title).toBe(t('back_confirm.saving.title'));
  fireEvent(screen.getByTestId('saving', {includeHiddenElements: true}), 'valueChange', false);
  expect(question()).toEqual({});
  // The form still has unsaved input after the save, so the guard asks again, now with the usual
  // title.
  act(goBack);
  expect([openScreens(), question().title]).toEqual([`${home} form savedForm`, t('back_confirm.title')]);
});

test('a form asks neither without unsaved input nor when another screen opens on top', () => {
  act(() => openRoute('other'));
  act(goBack);
  setHasInput(false);
  act(goBack);
  expect([openScreens(), question()]).toEqual([home, {}]);
});

test('a form closes without a question after a save, and asks again after new input', () => {
  act(() => guard.current?.navigate('other'));
  act(goBack);
  // `navigate` has released the guard, and the form stayed open below `other`. A change of
  // `enabled` takes the release back; without these two lines, the next `goBack` would close the
  // form.
  setHasInput(false);
  setHasInput(true);
  act(goBack);
  expect(openScreens()).toBe(`${home} form`);
  act(() => guard.current?.back());
  expect(openScreens()).toBe(home);
});

test('a save that ends behind another page closes the form and its first step, and the other page stays open', () => {
  act(() => guard.current?.back());
  for (const name of ['list', 'step', 'form', 'other']) act(() => openRoute(name));
  // The form isn't focused here, so the guard takes its way for forms in the background: `step`
  // and `form` go, and `list` gets the params below the open page.
  act(() => guard.current?.navigate('list', {saved: 1}));
  expect([openScreens(), question()]).toEqual([`${home} list other`, {}]);
  act(goBack);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({saved: 1});
});

test('when a save closes the form, the question closes too, and a late answer closes no other screen', () => {
  act(() => guard.current?.back());
  act(() => openRoute('other'));
  // This time the form is above `other`, so a late answer that went back once more would close
  // `other`.
  act(() => openRoute('form'));
  act(goBack);
  const [, leave] = question().buttons ?? [];
  act(() => guard.current?.back());
  expect(question()).toEqual({});
  // The answer looks for the form's route key, no longer finds it, and does nothing.
  act(() => leave?.onPress?.());
  expect(openScreens()).toBe(`${home} other`);
});

test.each([
  ['a notice has switched to another shop', true],
  ['a notice has begun to switch to another shop', false],
])('if staff stay in a form after %s, the form’s shop is managed again', async (_, hasSwitched) => {
  act(() => guard.current?.back());
  await startOverAt(backend, {email: 'chain@example.com'});
  const manage = (id: number) => {
    const shop = store.getState().chain.value?.data.find(business => business.id === id);
    return shop && store.dispatch(actionsRestaurant.set(shop));
  };
  // The shop has to be chosen before the form opens, since the guard remembers the one managed at
  // its first render.
  await act(async () => manage(2001));
  act(() => openRoute('form'));
  const managed = manage(2002);
  if (hasSwitched) await act(async () => managed);
  act(goBack);
  await act(async () => question().buttons?.[0]?.onPress?.());
  // In the second case, shop 2002 finishes loading only after staff have chosen to stay. It must
  // not replace 2001 then.
  await act(async () => managed);
  expect([openScreens(), store.getState().restaurant.value?.id]).toEqual([`${home} form`, 2001]);
});
