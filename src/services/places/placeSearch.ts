import axios from 'axios';
import {z} from 'zod';

import {settings} from '@/base/settings';
import {facts} from '@/device/facts';

/** By what the service knows the app, as the server's configuration has it, and which search a request belongs to. */
export type PlaceSearch = {googlePlaceAPI: string; sha1FingerPrint: string; sessionToken: string};

const suggestionsSchema = z.object({
  predictions: z.array(z.object({place_id: z.string(), description: z.string()})).default([]),
});
export type PlaceSuggestion = z.infer<typeof suggestionsSchema>['predictions'][number];

const placeSchema = z.object({geometry: z.object({location: z.object({lat: z.number(), lng: z.number()})})});
export type PlaceDetails = z.infer<typeof placeSchema>;
const detailsSchema = z.object({result: placeSchema.nullable().default(null)});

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
  suggestionsSchema.parse(await ask('autocomplete', {input: text}, search)).predictions;

/** Where a found place lies; null when the service doesn't say. */
export async function getPlace(id: string, search: PlaceSearch): Promise<PlaceDetails | null> {
  const query = {place_id: id, fields: 'place_id,name,geometry,formatted_address'};
  return detailsSchema.parse(await ask('details', query, search)).result;
}
