/*
 * Carries out what web pages ask of the app, such as saving files, opening links, sharing,
 * tracking and signing requests. Payloads arrive as unknown data, so handlers that use one are
 * wrapped in `withPayload`, which checks and reshapes it with a schema first. Handlers that answer
 * call `reply` with the action for which the page's script is listening.
 */
import * as v from '@badrap/valita';

import {openAppLink} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {openDeliveryApp} from '@/base/openDeliveryApp';
import {tryRead} from '@/base/shape';
import {customTrackEvent} from '@/base/tracking';
import {saveFile} from '@/device/downloads';
import type {SavedFile} from '@/device/downloads/types';
import {t} from '@/i18n/i18n';
import {ArtiselClient} from '@/services/api/artiselClient';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {alertIfDeviceFails, openOutside} from '@/ui/alertIfDeviceFails';
import {AppPermission, requestPermissionWithAlert} from '@/ui/appPermission';
import {actionsToast} from '@/ui/operations/toast';
import {shareText} from '@/ui/shareText';

import {DEEPLINK, MESSAGE} from './messages';

/**
 * The page matches an answer to its request by `action`, so an answer must use the action of the
 * request.
 */
type Reply = (action: string, payload?: unknown) => void;

/** Handlers of a web page's messages, by `action`. */
export type MessageHandlers = {[action: string]: (payload: unknown, reply: Reply) => unknown};

/** Ignores messages whose payload doesn't match the schema. */
export const withPayload =
  <Payload>(schema: v.Type<Payload>, handle: (payload: Payload, reply: Reply) => unknown) =>
  (payload: unknown, reply: Reply) => {
    // Undefined counts as a mismatch, so a schema must not turn a valid payload into undefined.
    // The page gets no answer to a message that is dropped here.
    const valid = tryRead(schema, payload);
    return valid === undefined ? undefined : handle(valid, reply);
  };

const nonEmptyText = v.string().assert(text => text !== '');

/**
 * Renames `base64` to `data` and fills in a missing type: `{base64: 'QQ==', name: 'a'}` becomes
 * `{data: 'QQ==', name: 'a', type: 'application/pdf'}`. An empty `base64` is a mismatch.
 */
const fileSchema = v
  .object({base64: nonEmptyText, name: v.string(), type: v.string().optional(() => 'application/pdf')})
  .map(({base64, ...rest}) => ({data: base64, ...rest}));

/**
 * `rest` accepts further fields in `event` besides `ec` and `ea`, and keeps them for
 * `customTrackEvent`.
 */
const trackedEventSchema = v.object({
  event: v.object({ec: v.string(), ea: v.string()}).rest(v.unknown()),
  params: v.record().optional(),
  options: v.record().optional(),
});

const sharedTextSchema = v.object({
  title: v.string().optional(),
  message: v.string().optional(),
  url: v.string().optional(),
});

/**
 * `requestId` can have any type, since the app only sends it back. Missing headers become an empty
 * object.
 */
const signRequestSchema = v.object({
  value: v.object({httpMethod: v.string(), url: v.string(), headers: v.record(v.string()).optional(() => ({}))}),
  requestId: v.unknown().optional(),
});

/** Reads the names of device permissions. Ignores unknown names. */
const permissionsSchema = v
  .array()
  .map(names => Object.entries(AppPermission).flatMap(([name, value]) => (names.includes(name) ? [value] : [])));

async function save(file: SavedFile) {
  // The message about the finished download appears only if this yields a truthy first value.
  const [isSaved] = await alertIfDeviceFails(saveFile(file));
  if (isSaved) getStore().dispatch(actionsToast.show(t('common.finishDownload')));
}

/** Sends the page a valid access token. */
async function refreshToken(_payload: unknown, reply: Reply) {
  const [session] = await execPromise(getStore().dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()));
  // Replies even without a session, then with undefined. The page's `refreshToken` takes any
  // payload as its answer, and would otherwise keep waiting.
  reply(MESSAGE.UPDATE_TOKEN, session?.accessToken);
}

async function requestPermissions(permissions: AppPermission[]) {
  // The list is empty if the page named no known permission. Then there is nothing to ask the
  // user.
  if (permissions.length > 0) await requestPermissionWithAlert(permissions);
}

/** `target`: a deep link, or a value of `DEEPLINK`. */
function openDeeplink(target: string) {
  // Targets that match neither condition, such as `DINE_IN_SERVICE`, have no effect in this
  // handler.
  if (target.startsWith('dpq')) openAppLink(target, true);
  if (target === DEEPLINK.CONTACT_SUPPORT) {
    startSalesforceChat({restaurant: getStore().getState().restaurant.value});
  }
}

/**
 * Signs a request for the page, and sends back the headers. `repliesToFailure`: if that fails, replies without headers.
 */
export const createSignRequestHandler = (repliesToFailure: boolean) =>
  withPayload(signRequestSchema, async ({value, requestId}, reply) => {
    const [signed] = await execPromise(ArtiselClient.sign(value));
    // `requestId` goes back in a failure, too, so that the page can tell which of its requests has
    // ended. That request then resolves with undefined as its headers.
    if (signed || repliesToFailure) reply(MESSAGE.REQUEST_ARTISEL_TOKEN, {headers: signed?.headers, requestId});
  });

/** Messages that all pages of the platform can send. */
export const commonMessageHandlers: MessageHandlers = {
  [MESSAGE.DOWNLOAD_FILE]: withPayload(fileSchema, save),
  [MESSAGE.DEEPLINK]: withPayload(nonEmptyText, openDeeplink),
  [MESSAGE.TRACK_EVENT]: withPayload(trackedEventSchema, ({event, params, options}) =>
    customTrackEvent(event, params, options),
  ),
  [MESSAGE.SHARE_NATIVE]: withPayload(sharedTextSchema, ({message, ...rest}) => shareText({...rest, text: message})),
  [MESSAGE.UPDATE_TOKEN]: refreshToken,
  [MESSAGE.OPEN_EXTERNAL_URL]: withPayload(nonEmptyText, openOutside),
  [MESSAGE.OPEN_ROAMLY_URL]: withPayload(nonEmptyText, openDeliveryApp),
  [MESSAGE.REQUEST_APP_PERMISSION]: withPayload(permissionsSchema, requestPermissions),
};
