import {defaultUrl} from '@/base/build';
import {settings} from '@/base/settings';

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

export const siteAddresses = [defaultUrl, ...Object.values(addresses)];

/** Returns an address on a site. Sites that aren't in the build settings are on the gateway, under "web/". */
export const siteUrl = (name: Site, path = '') => `${addresses[name] ?? `${defaultUrl}web/${name}`}${path}`;
