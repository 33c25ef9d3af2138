import {appEnvironment} from '@/base/build';
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {selectUserId} from '@/store/selectUserId';
import type {RootState} from '@/store/types';

import type {ApiError} from './state/errorPopup';

/** The report of a failed server call. */
export type ErrorLog = ReturnType<typeof mapErrorRequest>;

export function mapErrorRequest(state: RootState, error: ApiError) {
  return {
    userId: selectUserId(state) ?? 0,
    appVersion: facts.appVersion,
    os: facts.os,
    deviceModel: facts.model,
    apiRequest: error.apiRequest ?? '',
    messageError: error.messageError ?? '',
    errorStatus: error.code ?? '',
    requestId: error.requestId ?? '',
    traceId: error.traceId ?? '',
    businessId: state.restaurant.value?.businessInformation?.publicId,
  };
}

type Sender = (log: ErrorLog) => Promise<boolean>;

let sendToGateway: Sender | undefined;

/** The app hands in the gateway's operation, which lives in the GraphQL client and so can't be called from here. */
export function registerErrorLogSender(sender: Sender) {
  sendToGateway = sender;
}

/** Whether the gateway took the report. */
export const gatewayTakes = async (log: ErrorLog) => (await sendToGateway?.(log)) ?? false;

/**
 * Gives a report that the gateway didn't take to the error-reporting service. Fails when that doesn't take it either.
 * The service takes three lines of JSON; its library would bring more code than the first screen has.
 */
export async function reportDirectly(log: ErrorLog) {
  if (!settings.errorLogDsn) throw new Error('No project for error reports is set');
  const {origin, username, pathname} = new URL(settings.errorLogDsn);
  const event = {
    event_id: crypto.randomUUID().replaceAll('-', ''),
    timestamp: Date.now() / 1000,
    platform: 'javascript',
    environment: appEnvironment,
    level: 'error',
    message: `error request id: ${log.requestId}`,
    tags: {...log, source: 'omx'},
  };
  const lines = [{event_id: event.event_id}, {type: 'event'}, event];
  const address = `${origin}/api${pathname}/envelope/?sentry_version=7&sentry_key=${username}`;
  const answer = await fetch(address, {method: 'POST', body: lines.map(line => JSON.stringify(line)).join('\n')});
  if (!answer.ok) throw new Error(`The error-reporting service answered ${answer.status}`);
}
