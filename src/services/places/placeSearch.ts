import * as v from '@badrap/valita';
import axios from 'axios';

import {settings} from '@/base/settings';
import {number, read} from '@/base/shape';
import {facts} from '@/device/facts';

/** Sent with each request of a search. */
export type SearchSession = {
  /** The app's key for the map service. */
  googlePlaceAPI: string;
  /** Identifies the Android app by the certificate that signed it. */
  sha1FingerPrint: string;
  /** The same for all requests of one search. */
  sessionToken: string;
};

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

async function request(path: string, query: Record<string, string>, session: SearchSession): Promise<unknown> {
  const {data} = await axios.get(`${settings.mapsService}place/${path}/json`, {
    headers: headers(session.sha1FingerPrint),
    params: {
      ...query,
      key: session.googlePlaceAPI,
      language: 'th',
      components: 'country:th',
      sessiontoken: session.sessionToken,
    },
    timeout: 10_000,
  });
  return data;
}

/** Returns places in Thailand that match a typed text. */
export const findPlaces = async (text: string, session: SearchSession): Promise<PlaceSuggestion[]> =>
  read(suggestionsSchema, await request('autocomplete', {input: text}, session)).predictions;

/** Returns the coordinates of a place that `findPlaces` has found. */
export async function getPlace(id: string, session: SearchSession): Promise<PlaceDetails> {
  const query = {place_id: id, fields: 'place_id,name,geometry,formatted_address'};
  return read(detailsSchema, await request('details', query, session)).result;
}
