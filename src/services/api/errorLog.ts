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

/** Gives a report that the gateway didn't take to the error-reporting service. Fails when that doesn't take it either. */
export async function reportDirectly(log: ErrorLog) {
  const {createEventEnvelope, getEnvelopeEndpointWithUrlEncodedAuth, makeDsn, serializeEnvelope, uuid4} = await import(
    '@sentry/core'
  );
  const project = settings.errorLogDsn && makeDsn(settings.errorLogDsn);
  if (!project) throw new Error('No project for error reports is set');

  const event = {
    event_id: uuid4(),
    timestamp: Date.now() / 1000,
    environment: appEnvironment,
    level: 'error',
    message: `error request id: ${log.requestId}`,
    tags: {...log, source: 'omx'},
  } as const;
  const envelope = serializeEnvelope(createEventEnvelope(event, project));
  const address = getEnvelopeEndpointWithUrlEncodedAuth(project);
  const answer = await fetch(address, {method: 'POST', body: String(envelope)});
  if (!answer.ok) throw new Error(`The error-reporting service answered ${answer.status}`);
}
