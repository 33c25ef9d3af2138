import {appEnvironment} from '@/base/build';
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {selectUserId} from '@/store/selectUserId';
import type {RootState} from '@/store/types';

import type {ApiErrorDetails} from './state/errorPopup';

/** The report that staff can send from the error popup. */
export type ErrorReport = ReturnType<typeof mapErrorRequest>;

export function mapErrorRequest(state: RootState, error: ApiErrorDetails) {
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

/** Returns whether the gateway has accepted the report. */
type Sender = (report: ErrorReport) => Promise<boolean>;

let gatewaySender: Sender | undefined;

/** Called at the start of the app. The sender needs the GraphQL client, which imports this folder. */
export function registerErrorLogSender(sender: Sender) {
  gatewaySender = sender;
}

/** Returns whether the gateway has accepted the report. */
export const sendToGateway = async (report: ErrorReport) => (await gatewaySender?.(report)) ?? false;

/**
 * Sends a report that the gateway hasn't accepted to the error-reporting service. Throws if the service refuses the
 * report, too. Uses no library, since a library's code would slow the start of the app.
 */
export async function reportDirectly(report: ErrorReport) {
  if (!settings.errorLogDsn) throw new Error('No project for error reports is set');
  const {origin, username, pathname} = new URL(settings.errorLogDsn);
  const event = {
    event_id: crypto.randomUUID().replaceAll('-', ''),
    timestamp: Date.now() / 1000,
    platform: 'javascript',
    environment: appEnvironment,
    level: 'error',
    message: `error request id: ${report.requestId}`,
    tags: {...report, source: 'omx'},
  };
  const envelope = [{event_id: event.event_id}, {type: 'event'}, event];
  const address = `${origin}/api${pathname}/envelope/?sentry_version=7&sentry_key=${username}`;
  const response = await fetch(address, {method: 'POST', body: envelope.map(line => JSON.stringify(line)).join('\n')});
  if (!response.ok) throw new Error(`The error-reporting service answered ${response.status}`);
}
