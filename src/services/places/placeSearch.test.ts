/*
 * Exercises place search end to end: real requests go to a test backend, which records them. The
 * tests check both the parsed answers and the recorded path, query and headers. Settings and
 * device facts are shared objects changed in place, and each request reads them afresh.
 */
import {settings} from '@/base/settings';
import {facts} from '@/device/facts/index.memory';
import {backend, runBackend} from '@/testing/backend';

import {findPlaces, getPlace} from './placeSearch';

runBackend();
beforeAll(() => {
  // The trailing slash matters because `place/` is appended directly, giving
  // `maps/place/autocomplete/json`.
  settings.mapsService = `${backend.url}maps/`;
  settings.mapDebugCertificate = 'DEBUG';
});

const search = {googlePlaceAPI: 'key', sha1FingerPrint: 'RELEASE', sessionToken: 'search-1'};
/**
 * Reads only the latest request, so call it before sending another.
 */
const asked = () => {
  const {path, query, headers} = backend.requests.at(-1) ?? {};
  return {path, query: Object.fromEntries(new URLSearchParams(query)), headers};
};

it('findPlaces finds a place, and getPlace returns its coordinates', async () => {
  const [place] = await findPlaces('ลุมพินี', search);
  expect(place?.description).toContain('Lumphini Park');
  expect(asked()).toMatchObject({
    path: 'maps/place/autocomplete/json',
    query: {input: 'ลุมพินี', key: 'key', language: 'th', components: 'country:th', sessiontoken: 'search-1'},
  });

  const details = await getPlace(place?.place_id ?? '', search);
  expect(details.geometry.location).toEqual({lat: 13.7314, lng: 100.5414});
  expect(asked().query).toMatchObject({place_id: 'lumphini', fields: 'place_id,name,geometry,formatted_address'});
});

// The schemas differ: missing `predictions` default to an empty list, but `result` is required.
it('findPlaces returns an empty list without results, and getPlace throws without details', async () => {
  expect(await findPlaces('atlantis', search)).toEqual([]);
  await expect(getPlace('atlantis', search)).rejects.toThrow('result');
});

it.each([
  {os: 'ios', appId: 'app.dpq', expected: {'x-ios-bundle-identifier': 'app.dpq'}},
  {os: 'android', appId: 'app.dpq', expected: {'x-android-package': 'app.dpq', 'x-android-cert': 'RELEASE'}},
  {os: 'android', appId: 'app.debug', expected: {'x-android-package': 'app.debug', 'x-android-cert': 'DEBUG'}},
] as const)('Requests on $os identify the app as $appId', async ({os, appId, expected}) => {
  Object.assign(facts, {os, appId});
  await findPlaces('wat', search);
  expect(asked().headers).toMatchObject(expected);
});
