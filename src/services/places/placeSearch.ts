import * as v from '@badrap/valita';
import axios from 'axios';

import {settings} from '@/base/settings';
import {number, read} from '@/base/shape';
import {facts} from '@/device/facts';

/** By what the service knows the app, as the server's configuration has it, and which search a request belongs to. */
export type PlaceSearch = {googlePlaceAPI: string; sha1FingerPrint: string; sessionToken: string};

const suggestionsSchema = v.object({
  predictions: v.array(v.object({place_id: v.string(), description: v.string()})).optional(() => []),
});
export type PlaceSuggestion = v.Infer<typeof suggestionsSchema>['predictions'][number];

const placeSchema = v.object({geometry: v.object({location: v.object({lat: number(), lng: number()})})});
export type PlaceDetails = v.Infer<typeof placeSchema>;
const detailsSchema = v.object({result: placeSchema});

function headers(certificate: string): Record<string, string> {
  if (facts.os === 'ios') return {'X-Ios-Bundle-Identifier': facts.appId};
  if (facts.os === 'web') return {};
  return {
    'X-Android-Package': facts.appId,
    'X-Android-Cert': facts.appId.includes('debug') ? settings.mapDebugCertificate : certificate,
  };
}

async function ask(path: string, query: Record<string, string>, search: PlaceSearch): Promise<unknown> {
  const {data} = await axios.get(`${settings.mapsService}place/${path}/json`, {
    headers: headers(search.sha1FingerPrint),
    params: {
      ...query,
      key: search.googlePlaceAPI,
      language: 'th',
      components: 'country:th',
      sessiontoken: search.sessionToken,
    },
    timeout: 10_000,
  });
  return data;
}

/** The places in Thailand that a text may mean. */
export const findPlaces = async (text: string, search: PlaceSearch): Promise<PlaceSuggestion[]> =>
  read(suggestionsSchema, await ask('autocomplete', {input: text}, search)).predictions;

/** Where a found place lies. */
export async function getPlace(id: string, search: PlaceSearch): Promise<PlaceDetails> {
  const query = {place_id: id, fields: 'place_id,name,geometry,formatted_address'};
  return read(detailsSchema, await ask('details', query, search)).result;
}
