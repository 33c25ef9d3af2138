import {store} from '@/app/store';

it('takes a question in the moment in which the cache moves in', async () => {
  const {namespacePermissionsApi} = await import('./permissionNamespace');
  const {endpoints, util} = namespacePermissionsApi;
  const query = endpoints.getPermissionNamespace.initiate({userId: 101, id: '1'}, {subscribe: false});
  await expect(store.dispatch(query)).resolves.toMatchObject({status: 'rejected'});
  // Its timers outlive the test.
  store.dispatch(util.resetApiState());
});
