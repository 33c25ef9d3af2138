import axios, {AxiosHeaders, type AxiosProgressEvent, type InternalAxiosRequestConfig, isAxiosError} from 'axios';

import {defaultUrl, userAgent} from '@/base/build';
import {navigate} from '@/base/navigate';
import {dropDirectionMarks} from '@/base/plainText';
import {storeAppReady} from '@/base/readiness';
import {markFailureHandled, registerErrorPopup, showFailure} from '@/base/showFailure';
import {customTrackEvent} from '@/base/tracking';
import {buildUrlWithParams, type Query} from '@/base/url';
import {userLog} from '@/base/userLog';
import {isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {i18n} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {errorMessage} from './errorMessage';
import {isUnauthorized, messageOf, statusOf} from './failure';
import {needsSession} from './noSessionPaths';
import {actionsApiToken} from './operations/apiToken';
import {actionsDebug} from './operations/debug';
import {
  createSameUserCheck,
  endExpiredSession,
  failIfUserChanges,
  isCurrentSession,
  mayRefusedRefreshEndSession,
} from './sessionEnd';
import {artiselRequestInterceptor} from './signing';
import type {Session} from './state/apiToken';
import type {LoggedCall, LogRequest} from './state/debug';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The session in which the request was started. The user may have signed out before it is sent. */
    session?: Session;
  }
}

type HttpMethod = 'GET' | 'PUT' | 'POST' | 'DELETE' | 'PATCH';

/** `sent`: the sent part of an upload, from 0 to 1, or -1 if the size is unknown. */
export type OnProgress = (sent: number) => void;

export type Call =
  | [method: 'GET', url: string, query?: Query, showError?: boolean]
  | [method: Exclude<HttpMethod, 'GET'>, url: string, body?: object, showError?: boolean];

/** Milliseconds until a REST or GraphQL request without a response fails. */
export const TIMEOUT = 25_000;
const MULTIPART = {'Content-Type': 'multipart/form-data'};

registerErrorPopup((failure, what) => errorMessage(failure, undefined, {customErrorMessage: what}));

/** Sends REST requests to the gateway, with headers, access token and signature. Ends the session after a 401. */
export class RestClient {
  /** Base address of the gateway, ending in "/". */
  endpoint = defaultUrl;

  readonly instance = axios.create({transformRequest: [writeBody], parseReviver: dropDirectionMarks});

  constructor() {
    // One interceptor both prepares and signs the request. The signer needs the final headers, and axios would run a
    // second interceptor before this one.
    this.instance.interceptors.request.use(async config => {
      await this.prepare(config);
      const mustSign = isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version');
      return mustSign ? artiselRequestInterceptor(config) : config;
    });
    this.instance.interceptors.response.use(
      response => {
        this.debugLogRequest({request: toLoggedCall(response.config), response: response.data, isError: false});
        return response;
      },
      failure => this.handleFailedRequest(failure),
    );
  }

  /**
   * Returns the body of the response. For a GET, the third argument is the query. Fails if the user has signed out
   * before the response.
   */
  api(...call: Call): Promise<unknown> {
    const [, url] = call;
    return needsSession(url) ? failIfUserChanges(() => this.send(...call)) : this.send(...call);
  }

  protected send(...call: Call): Promise<unknown> {
    return this.sendAs(getStore().getState().apiToken, ...call);
  }

  protected async sendAs(session: Session, ...[method, url, data, showError]: Call): Promise<unknown> {
    const address = method === 'GET' ? buildUrlWithParams(url, data ?? {}, i18n.locale) : url;
    const usesSession = needsSession(url);
    if (usesSession && !session.accessToken) {
      customTrackEvent({ec: 'api', ea: 'request', el: 'No Token', ev: address});
      // Fails with a text instead of an `Error`: `showFailure` ignores texts, so no popup shows.
      return Promise.reject('Operation cancel no token');
    }
    const isSameUser = createSameUserCheck();
    const record = (outcome: string | number) => userLog.record('API', `(${outcome}) ${method} ${address}`);
    try {
      const response = await this.instance.request<unknown>({
        url: address,
        method,
        timeout: TIMEOUT,
        data: method === 'GET' ? undefined : data,
        headers: data instanceof FormData ? MULTIPART : {},
        session,
      });
      record(response.status);
      return response.data;
    } catch (failure) {
      record(statusOf(failure) ?? messageOf(failure));
      // After a logout, no popup has to show this failure.
      const hasSignedOut = usesSession && !isSameUser();
      if (hasSignedOut) markFailureHandled(failure);
      return this.handleError(showError ?? true, failure);
    }
  }

  /** Uploads a photo, without a timeout. Fails if the user has signed out before the response. */
  fetchImage(data: FormData, onProgress: OnProgress | undefined, url: string): Promise<unknown> {
    return failIfUserChanges(() => this.upload(data, onProgress, url)).catch(failure =>
      this.handleError(true, failure),
    );
  }

  /** The request log has uploads twice: from here, and from the interceptors. */
  private async upload(data: FormData, onProgress: OnProgress | undefined, url: string): Promise<unknown> {
    const options = {
      headers: MULTIPART,
      onUploadProgress:
        onProgress && (({loaded, total}: AxiosProgressEvent) => onProgress(total ? loaded / total : -1)),
    };
    const request = {url, data, method: 'POST', ...options};
    try {
      const response = await this.instance.post<unknown>(url, data, options);
      this.debugLogRequest({request, response: response.data, isError: false});
      return response.data;
    } catch (failure) {
      this.debugLogRequest({request, response: responseOf(failure), isError: true});
      throw failure;
    }
  }

  /** Shows the error popup if `show` is true, then throws the failure. */
  handleError(show: boolean, failure: unknown): Promise<never> {
    if (show) showFailure(failure);
    return Promise.reject(failure);
  }

  getUserAgent(): string {
    return `DPQ/${facts.appVersion} (${facts.buildNumber}) ${userAgent.value}`;
  }

  debugLogRequest(entry: LogRequest) {
    getStore().dispatch(actionsDebug.addLogRequest(entry));
  }

  private async prepare(config: InternalAxiosRequestConfig) {
    config.baseURL ||= this.endpoint;
    config.headers = new AxiosHeaders({
      'Content-Type': config.headers.getContentType() || 'application/json',
      'Accept-Version': `<=${facts.appVersion}`,
      // Browsers set this header themselves, and complain if the app does.
      ...(facts.os !== 'web' && {'User-Agent': this.getUserAgent()}),
      'client-request-id': crypto.randomUUID(),
    });
    if (!needsSession(config.url ?? '')) return;

    const {session} = config;
    const {accessToken} = await getStore().dispatch(actionsApiToken.getAndCheckUpdateRefreshToken({session}));
    // Requests of a signed-in user also wait until the start of the app has finished.
    await storeAppReady;
    if (accessToken) config.headers.set('Authorization', `Bearer ${accessToken}`);
  }

  private handleFailedRequest(failure: unknown): Promise<never> {
    const config = isAxiosError(failure) ? failure.config : undefined;
    this.debugLogRequest({request: config && toLoggedCall(config), response: responseOf(failure), isError: true});

    if (isUnauthorized(failure) && mayEndSession(config)) {
      userLog.record('API', `Error 401 return to login ${config?.url ?? ''}`);
      endExpiredSession();
      navigate('login');
    }
    return Promise.reject(failure);
  }
}

/** With `undefined` for an empty body, axios would remove the header "Content-Type", which is part of the signature. */
function writeBody(data: unknown) {
  if (data === undefined) return null;
  return data instanceof FormData ? data : JSON.stringify(data);
}

function toLoggedCall({url, method, baseURL, timeout, headers, data}: InternalAxiosRequestConfig): LoggedCall {
  const {Authorization: _secret, ...shown} = headers.toJSON();
  return {url, method, baseURL, timeout, headers: shown, data};
}

function responseOf(failure: unknown) {
  const response = isAxiosError(failure) ? failure.response : undefined;
  return response && {status: response.status, headers: {...response.headers}, data: response.data};
}

/** True if a 401 to this request may end the present session. A late 401 of an earlier session must not. */
function mayEndSession(config: InternalAxiosRequestConfig | undefined): boolean {
  if (config?.url === 'auth/refresh-token') return mayRefusedRefreshEndSession(refreshTokenOf(config));
  return isCurrentSession(bearerOf(config));
}

function refreshTokenOf({data}: InternalAxiosRequestConfig) {
  const body: {refreshToken?: string} = JSON.parse(String(data));
  return body.refreshToken;
}

const bearerOf = (config: InternalAxiosRequestConfig | undefined) =>
  config?.headers.get('Authorization')?.toString().replace('Bearer ', '');
