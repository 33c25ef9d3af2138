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

/** Mail addresses, also within those of web pages. */
const MAIL = /[^\s"'@,:;<>()&=?/\\]{1,64}(?:@|%40)[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}/gi;

/** Phone numbers, however they are divided. Ids begin with neither a plus nor a zero. */
const PHONE = /(?<![\w.-])(?:\+|%2B|0)\d(?:[ -]?\d){7,13}(?![\w-])/gi;

/** What a record tells of people's names, also in a text within it. A bare `name` is that of a thing. */
const NAME =
  /(\\*")(\w*(?:(?:user|customer|driver|rider|member|contact)\w*|(?:first|last|full)_?)name\w*)\1:\1.*?(?<!\\)\1/gi;

/** The log outlives the session, and others read it: it names nobody and opens nothing. */
const mask = (text: string) =>
  maskToken(text).replace(MAIL, '***').replace(PHONE, '***').replace(NAME, '$1$2$1:$1***$1');

/** What the app did, a file a day. Entries wait in memory until there are enough of them for one writing. */
export class ActivityLog {
  private pending: string[] = [];
  private day = nameOfDay();
  private currentUpload?: Promise<{status: 'SUCCESS'}>;
  private readonly dayFiles: DayFiles;

  constructor(
    private readonly folder: string,
    private readonly batchSize: number,
  ) {
    this.dayFiles = new DayFiles(folder);
    this.dayFiles.prepare();
  }

  record = (tag: string, value: string, force = false) => {
    const now = dateLib();
    if (nameOfDay(now) !== this.day) {
      this.flush();
      this.day = nameOfDay(now);
      // Terminals run for weeks without a start.
      this.dayFiles.prepare();
    }
    // Support reads the log as a table that is cut at the commas.
    this.pending.push(`${now.format('HH:mm:ss Z')}, ${tag},  ${mask(value).replaceAll(',', '__')}`);
    if (force || this.pending.length % this.batchSize === 0) this.flush();
  };

  private flush() {
    if (this.pending.length) this.dayFiles.append(this.day, this.pending);
    this.pending = [];
  }

  /** Whoever asks while days are being sent shares the outcome: the two would take each other's tables away. */
  upload = () => {
    this.currentUpload ??= this.sendDays().finally(() => {
      this.currentUpload = undefined;
    });
    return this.currentUpload;
  };

  /** Sends every day that has entries, also after a failure; the first failure is the result. */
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
 * Terminals with a built-in printer keep the log where service staff can reach it over a cable. Some learn only while
 * the app starts that they have one.
 */
export async function startActivityLog({hasBuiltInPrinter}: {hasBuiltInPrinter: () => boolean}) {
  await storeAppReady;
  const folder = `${hasBuiltInPrinter() ? files.external : files.documents}log/`;
  const log = new ActivityLog(folder, getRemoteConfigValue('userAction'));
  registerActivityLogger(log);

  // The system may end the app in the background without a word.
  const lastState = facts.os === 'ios' ? 'inactive' : 'background';
  appState.subscribe(state => log.record('APP STATE', state, state === lastState));
}
