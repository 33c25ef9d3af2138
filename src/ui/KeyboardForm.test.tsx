/*
 * Checks that a mounted form switches off the keyboard avoidance of the screen around it.
 */
import {render, screen} from '@testing-library/react-native';
import {KeyboardAvoidingView} from 'react-native';
import {Provider} from 'react-redux';

import {store} from '@/app/store';

import {AppText} from './AppText';
import {CustomSafeAreaView} from './CustomSafeAreaView';
import {KeyboardForm} from './KeyboardForm';

const page = (hasForm: boolean) => (
  <Provider store={store}>
    <CustomSafeAreaView>{hasForm ? <KeyboardForm /> : <AppText>Saved</AppText>}</CustomSafeAreaView>
  </Provider>
);
/**
 * Throws unless exactly one `KeyboardAvoidingView` is rendered.
 */
const screenMakesRoom = () => screen.UNSAFE_getByType(KeyboardAvoidingView).props.enabled;

it('a form makes room for the keyboard itself, so the screen around the form doesn’t', () => {
  render(page(true));
  expect(screenMakesRoom()).toBe(false);
  // The screen stays mounted and only its content changes, so this passes only if the form's
  // cleanup resets the flag.
  screen.rerender(page(false));
  expect(screenMakesRoom()).toBe(true);
});
