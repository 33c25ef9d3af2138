import gte from 'semver/functions/gte';
import valid from 'semver/functions/valid';

import {facts} from '@/device/facts';

/** Whether the installed version is at least the given one. A text that is no version allows every version. */
export function isVersionAllowed(version: string | undefined): boolean {
  return !version || !valid(version) || gte(facts.appVersion, version);
}
