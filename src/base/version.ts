import gte from 'semver/functions/gte';
import valid from 'semver/functions/valid';

import {facts} from '@/device/facts';

/** True if the installed app has at least this version, or if the text is no valid version. */
export function isVersionAllowed(version: string | undefined): boolean {
  return !version || !valid(version) || gte(facts.appVersion, version);
}
