/*
 * Presses a sold-out checkbox twice, with a rerender between, since `OptionGroup` gets the chosen
 * values from its caller.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {OptionGroup} from './OptionGroup';

test('A sold-out choice can be removed from a dish, but not added again', () => {
  const egg = {name: {primary: 'Egg'}, outOfStock: true};
  const onChange = jest.fn();
  const draw = (chosen: (typeof egg)[]) => (
    <OptionGroup title="" min={0} choices={[egg]} idOf={() => 'egg'} testID="option" {...{chosen, onChange}} />
  );
  const {rerender} = render(draw([egg]));
  fireEvent.press(screen.getByTestId('option_egg'));
  rerender(draw([]));
  fireEvent.press(screen.getByTestId('option_egg'));
  // Exactly one call, with an empty list: the second press changed nothing.
  expect(onChange.mock.calls).toEqual([[[]]]);
});
