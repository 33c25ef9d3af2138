/*
 * Checks that `GroupedMenu` keeps loading when its `groups` prop is older than the store.
 */
import {render} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {AppText} from '@/ui/AppText';
import {GroupedMenu} from './GroupedMenu';
import {actionsMenu} from './operations/menu';
import {eventMenu} from './state/menu';

const {dispatch, getState} = store;

runBackend();

it('goes on with a group that the list still holds without its first page', async () => {
  await startOverAt(backend, {situation: 'large-menu', email: 'owner@example.com'});
  const [group] = await dispatch(actionsMenu.getMenuGroup(1001));
  if (!group) throw new Error('There is no group');
  // Puts the first page into the store only. The `group` constant was returned earlier and stays
  // as it was, which creates the mismatch under test.
  await dispatch(actionsMenu.getMenuItemByGroupId(1001, group.id));
  dispatch(eventMenu.toggleExpandedMenuGroup(group.id));
  render(
    <Provider store={store}>
      <GroupedMenu businessId={1001} groups={[group]} renderItem={id => <AppText>{id}</AppText>} />
    </Provider>,
  );
  // Looks at the store and not at the rows, because the `groups` prop never changes during the
  // test.
  await until(() => (getState().menu.value.groups[0]?.menuGids.length ?? 0) > 20);
});
