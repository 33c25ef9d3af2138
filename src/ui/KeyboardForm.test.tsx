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
const makesRoom = () => screen.UNSAFE_getByType(KeyboardAvoidingView).props.enabled;

it('alone makes room for the keyboard: the screen’s own room would leave a hole above it', () => {
  render(page(true));
  expect(makesRoom()).toBe(false);
  screen.rerender(page(false));
  expect(makesRoom()).toBe(true);
});
