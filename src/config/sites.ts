import {defaultUrl} from '@/base/build';
import {settings} from '@/base/settings';

/** The web sites around the gateway. */
type Site =
  | 'ads'
  | 'auth'
  | 'bnpl'
  | 'chatAccount'
  | 'coLending'
  | 'contract'
  | 'documents'
  | 'finance'
  | 'forms'
  | 'guide'
  | 'help'
  | 'images'
  | 'loan'
  | 'manager'
  | 'marketplace'
  | 'merchant'
  | 'merchantHelp'
  | 'posManagerApp'
  | 'posWeb'
  | 'privacy'
  | 'signUp'
  | 'supportChat'
  | 'translations'
  | 'tutorials'
  | 'wallet';

const addresses: Partial<Record<Site, string>> = JSON.parse(settings.sites || '{}');

/** The gateway, and where the sites have addresses of their own. */
export const siteAddresses = [defaultUrl, ...Object.values(addresses)];

/** An address on one of the sites. Without a setting of its own a site is looked for on the build's own gateway. */
export const site = (name: Site, path = '') => `${addresses[name] ?? `${defaultUrl}web/${name}`}${path}`;
