import {storeAppReady} from '@/base/readiness';
import {maskToken} from '@/base/url';
import {registerActivityLogger} from '@/base/userLog';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {facts} from '@/device/facts';
import {files} from '@/device/files';
import {dateLib} from '@/i18n/dates';

import {DayFiles, lastDays, nameOfDay} from './dayFiles';
import {sendDay} from './sendDay';

/** Matches email addresses, also with the percent-encoded "@" of web addresses. */
const EMAIL = /[^\s"'@,:;<>()&=?/\\]{1,64}(?:@|%40)[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}/gi;

/** Matches phone numbers, also with spaces or hyphens. Ids don't match, since they begin with neither "+" nor "0". */
const PHONE = /(?<![\w.-])(?:\+|%2B|0)\d(?:[ -]?\d){7,13}(?![\w-])/gi;

/**
 * Matches people's names in JSON: `"firstName":"Ann"`, or `\"firstName\":\"Ann\"` in JSON inside a text. The key `name`
 * alone doesn't match, since things have names, too.
 */
const PERSON_NAME =
  /(\\*")(\w*(?:(?:user|customer|driver|rider|member|contact)\w*|(?:first|last|full)_?)name\w*)\1:\1.*?(?<!\\)\1/gi;

/** Replaces tokens and personal data by "***", since support reads the log. */
const mask = (text: string) =>
  maskToken(text).replace(EMAIL, '***').replace(PHONE, '***').replace(PERSON_NAME, '$1$2$1:$1***$1');

/** A log of what the app does, with a file for each day. Entries are collected in memory, and written in batches. */
export class ActivityLog {
  private pending: string[] = [];
  private day = nameOfDay();
  private sending?: Promise<{status: 'SUCCESS'}>;
  private readonly dayFiles: DayFiles;

  constructor(
    private readonly folder: string,
    private readonly batchSize: number,
  ) {
    this.dayFiles = new DayFiles(folder);
    this.dayFiles.prepare();
  }

  record = (tag: string, value: string, writeNow = false) => {
    const now = dateLib();
    if (nameOfDay(now) !== this.day) {
      this.flush();
      this.day = nameOfDay(now);
      // Delete old files here, too: terminals run for weeks without a restart.
      this.dayFiles.prepare();
    }
    // Support reads the log as a CSV table, so a text may contain no comma.
    this.pending.push(`${now.format('HH:mm:ss Z')}, ${tag},  ${mask(value).replaceAll(',', '__')}`);
    const isBatchFull = this.pending.length % this.batchSize === 0;
    if (writeNow || isBatchFull) this.flush();
  };

  private flush() {
    if (this.pending.length) this.dayFiles.append(this.day, this.pending);
    this.pending = [];
  }

  /** Sends the log. Calls at the same time share one upload, since two would delete each other's temporary files. */
  upload = () => {
    this.sending ??= this.sendDays().finally(() => {
      this.sending = undefined;
    });
    return this.sending;
  };

  /** Tries to send all days with entries, and then throws the first failure. */
  private async sendDays() {
    this.flush();
    const failures: unknown[] = [];
    for (const day of lastDays()) {
      const entries = await this.dayFiles.read(day);
      if (entries.length) await sendDay(this.folder, day, entries).catch(error => failures.push(error));
    }
    if (failures.length) throw failures[0];
    return {status: 'SUCCESS'} as const;
  }
}

/**
 * Starts the log. Terminals with a built-in printer store it where service staff can read it over a cable. This waits
 * until the app is ready, since some terminals detect their printer only during the start.
 */
export async function startActivityLog({hasBuiltInPrinter}: {hasBuiltInPrinter: () => boolean}) {
  await storeAppReady;
  const folder = `${hasBuiltInPrinter() ? files.external : files.documents}log/`;
  // The setting has the number of entries in a batch.
  const batchSize = getRemoteConfigValue('userAction');
  const log = new ActivityLog(folder, batchSize);
  registerActivityLogger(log);

  // At this state the log is written at once, since the system may end the app next.
  const lastState = facts.os === 'ios' ? 'inactive' : 'background';
  appState.subscribe(state => log.record('APP STATE', state, state === lastState));
}
