import * as v from '@badrap/valita';

import {openAppLink} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {openDeliveryApp} from '@/base/openDeliveryApp';
import {tryRead} from '@/base/shape';
import {customTrackEvent} from '@/base/tracking';
import {saveFile} from '@/device/downloads';
import type {SavedFile} from '@/device/downloads/types';
import {sharing} from '@/device/sharing';
import {t} from '@/i18n/i18n';
import {ArtiselClient} from '@/services/api/artiselClient';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {alertIfDeviceFails, openOutside} from '@/ui/alertIfDeviceFails';
import {AppPermission, requestPermissionWithAlert} from '@/ui/appPermission';
import {actionsToast} from '@/ui/operations/toast';

import {DEEPLINK, MESSAGE} from './messages';

type Answer = (action: string, payload?: unknown) => void;

/** What the app does at a page's message, by its action. */
export type MessageHandlers = {[action: string]: (payload: unknown, answer: Answer) => unknown};

/** A reaction to payloads of one form, which leaves others alone. */
export const withPayload =
  <Payload>(form: v.Type<Payload>, react: (payload: Payload, answer: Answer) => unknown) =>
  (payload: unknown, answer: Answer) => {
    const fitting = tryRead(form, payload);
    return fitting === undefined ? undefined : react(fitting, answer);
  };

const text = v.string().assert(text => text !== '');
const record = v.record();

const file = v
  .object({base64: text, name: v.string(), type: v.string().optional(() => 'application/pdf')})
  .map(({base64, ...rest}) => ({data: base64, ...rest}));

const tracked = v.object({
  event: v.object({ec: v.string(), ea: v.string()}).rest(v.unknown()),
  params: record.optional(),
  options: record.optional(),
});

const shared = v.object({title: v.string().optional(), message: v.string().optional(), url: v.string().optional()});

const toSign = v.object({
  value: v.object({httpMethod: v.string(), url: v.string(), headers: v.record(v.string()).optional(() => ({}))}),
  requestId: v.unknown().optional(),
});

const permissions = v
  .array()
  .map(names => Object.entries(AppPermission).flatMap(([name, value]) => (names.includes(name) ? [value] : [])));

async function save(file: SavedFile) {
  const [isSaved] = await alertIfDeviceFails(saveFile(file));
  if (isSaved) getStore().dispatch(actionsToast.show(t('common.finishDownload')));
}

async function refreshToken(_payload: unknown, answer: Answer) {
  const [session] = await execPromise(getStore().dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()));
  answer(MESSAGE.UPDATE_TOKEN, session?.accessToken);
}

async function askPermissions(asked: AppPermission[]) {
  if (asked.length > 0) await requestPermissionWithAlert(asked);
}

function openPlace(place: string) {
  if (place.startsWith('dpq')) openAppLink(place, true);
  if (place === DEEPLINK.CONTACT_SUPPORT) {
    startSalesforceChat({restaurant: getStore().getState().restaurant.value});
  }
}

/** The headers that prove where the page's own request comes from. */
export const createSignRequestHandler = (answersFailure: boolean) =>
  withPayload(toSign, async ({value, requestId}, answer) => {
    const [signed] = await execPromise(ArtiselClient.sign(value));
    if (signed || answersFailure) answer(MESSAGE.REQUEST_ARTISEL_TOKEN, {headers: signed?.headers, requestId});
  });

/** What every page of the platform can ask of the app, whichever screen shows it. */
export const commonMessageHandlers: MessageHandlers = {
  [MESSAGE.DOWNLOAD_FILE]: withPayload(file, save),
  [MESSAGE.DEEPLINK]: withPayload(text, openPlace),
  [MESSAGE.TRACK_EVENT]: withPayload(tracked, ({event, params, options}) => customTrackEvent(event, params, options)),
  [MESSAGE.SHARE_NATIVE]: withPayload(shared, ({message, ...rest}) =>
    alertIfDeviceFails(sharing.share({...rest, text: message})),
  ),
  [MESSAGE.UPDATE_TOKEN]: refreshToken,
  [MESSAGE.OPEN_EXTERNAL_URL]: withPayload(text, openOutside),
  [MESSAGE.OPEN_ROAMLY_URL]: withPayload(text, openDeliveryApp),
  [MESSAGE.REQUEST_APP_PERMISSION]: withPayload(permissions, askPermissions),
};
