/*
 * Checks how a drop turns into a call of `setData` when one of three rows isn't drawn.
 */
import {render, screen} from '@testing-library/react-native';

import {AppText} from './AppText';
import {DraggableList} from './DraggableList';

const rice = {name: 'ข้าว'};
const secret = {name: 'ลับ'};
const soup = {name: 'ต้มยำ'};
const setData = jest.fn();

it('a drop calls setData with all rows in their new order, and rows that aren’t drawn keep their positions', async () => {
  render(
    <DraggableList
      data={[rice, secret, soup]}
      excludeData={item => item === secret}
      keyExtractor={({name}) => name}
      renderItem={({name}) => <AppText>{name}</AppText>}
      setData={setData}
      testID="list"
    />,
  );
  // The rows come through a lazy `import()`, so the list isn't there right after `render`.
  await screen.findByTestId('list');
  // Stands in for a drag: the grid knows just the two drawn rows and reports them swapped.
  screen.UNSAFE_getAllByProps({overDrag: 'vertical'})[0]?.props.onDragEnd({data: [soup, rice]});
  expect(setData).toHaveBeenCalledWith([soup, secret, rice]);
  expect([screen.queryByText('ลับ'), screen.getByText('ข้าว')]).toHaveLength(2);
});
