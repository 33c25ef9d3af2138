import {fireEvent, render, screen} from '@testing-library/react-native';

import {AppText} from './AppText';
import {DraggableList} from './DraggableList';

const rice = {name: 'ข้าว'};
const secret = {name: 'ลับ'};
const soup = {name: 'ต้มยำ'};
const setData = jest.fn();
const onEndReached = jest.fn();

it('tells the whole new order, in which rows that aren’t drawn keep their places, and when the end is near', async () => {
  render(
    <DraggableList
      data={[rice, secret, soup]}
      excludeData={item => item === secret}
      keyExtractor={({name}) => name}
      onEndReached={onEndReached}
      renderItem={({name}) => <AppText>{name}</AppText>}
      setData={setData}
      testID="list"
    />,
  );
  const list = await screen.findByTestId('list');
  screen.UNSAFE_getAllByProps({overDrag: 'vertical'})[0]?.props.onDragEnd({data: [soup, rice]});
  expect(setData).toHaveBeenCalledWith([soup, secret, rice]);
  expect([screen.queryByText('ลับ'), screen.getByText('ข้าว')]).toHaveLength(2);

  const scrollTo = (y: number) => fireEvent.scroll(list, {nativeEvent: {contentOffset: {y}}});
  fireEvent(list, 'layout', {nativeEvent: {layout: {height: 500}}});
  fireEvent(list, 'contentSizeChange', 300, 1500);
  scrollTo(900);
  expect(onEndReached).not.toHaveBeenCalled();
  scrollTo(960);
  scrollTo(970);
  expect(onEndReached).toHaveBeenCalledTimes(1);
  scrollTo(0);
  scrollTo(960);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  // The next page has come.
  fireEvent(list, 'contentSizeChange', 300, 3000);
  scrollTo(2450);
  expect(onEndReached).toHaveBeenCalledTimes(3);
});
