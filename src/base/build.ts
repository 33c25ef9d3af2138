import {facts} from '@/device/facts';

import {settings} from './settings';

const appIdHas = (...words: string[]) => words.some(word => facts.appId.includes(word));
const isBeta = appIdHas('beta');
const isDevelopment = appIdHas('debug', 'sandbox');

/** True in all builds with the developer tools: sandbox, debug, beta and experimental ones. */
export const isSandbox = isBeta || isDevelopment || appIdHas('experimental');

export const serverUrls = {
  betaGateway: settings.gateway.beta,
  devGateway: settings.gateway.dev,
  prod: settings.gateway.prod,
};

/** Address of the gateway, unless a tester has chosen another one. */
export const defaultUrl = isSandbox ? serverUrls.betaGateway : serverUrls.prod;

/** Experimental builds count as "prod", but use the beta gateway. */
export const appEnvironment = isBeta ? 'beta' : isDevelopment ? 'dev' : 'prod';

export const isE2E = () => settings.testing === 'true';

// Both values are empty until the device has returned them.
export const userAgent = {value: ''};
export const manufacturer = {value: ''};

facts.userAgent().then(
  value => (userAgent.value = value),
  () => {},
);
facts.manufacturer().then(
  value => (manufacturer.value = value),
  () => {},
);
