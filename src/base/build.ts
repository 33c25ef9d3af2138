import {facts} from '@/device/facts';

import {settings} from './settings';

const appIdHas = (...words: string[]) => words.some(word => facts.appId.includes(word));
const isBeta = appIdHas('beta');

/** True in builds with the developer tools. */
export const isSandbox = appIdHas('debug', 'sandbox', 'experimental', 'beta');

export const serverUrls = {
  betaGateway: settings.gateway.beta,
  devGateway: settings.gateway.dev,
  prod: settings.gateway.prod,
};

/** Address of the gateway, unless a tester has chosen another one. */
export const defaultUrl = isBeta || isSandbox ? serverUrls.betaGateway : serverUrls.prod;

export const appEnvironment = isBeta ? 'beta' : appIdHas('debug', 'sandbox') ? 'dev' : 'prod';

/** True in builds for end-to-end tests. */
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
