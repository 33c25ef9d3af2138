import {facts} from '@/device/facts';

import {settings} from './settings';

const has = (...words: string[]) => words.some(word => facts.appId.includes(word));
const isBeta = has('beta');

/** Builds with the developer tools. */
export const isSandbox = has('debug', 'sandbox', 'experimental', 'beta');

export const serverUrls = {
  betaGateway: settings.gateway.beta,
  devGateway: settings.gateway.dev,
  prod: settings.gateway.prod,
};

export const defaultUrl = isBeta || isSandbox ? serverUrls.betaGateway : serverUrls.prod;

export const appEnvironment = isBeta ? 'beta' : has('debug', 'sandbox') ? 'dev' : 'prod';

/** Whether this is a build for end-to-end tests. */
export const isE2E = () => settings.testing === 'true';

/** Filled once the device has answered; empty until then. */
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
