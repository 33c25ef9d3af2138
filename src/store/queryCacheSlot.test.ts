import {store} from '@/app/store';

it('The query cache accepts a query as soon as its code is loaded', async () => {
  const {namespacePermissionsApi} = await import('./permissionNamespace');
  const {endpoints, util} = namespacePermissionsApi;
  const query = endpoints.getPermissionNamespace.initiate({userId: 101, id: '1'}, {subscribe: false});
  await expect(store.dispatch(query)).resolves.toMatchObject({status: 'rejected'});
  // Clears the timers of the cache, which would keep the test running.
  store.dispatch(util.resetApiState());
});
