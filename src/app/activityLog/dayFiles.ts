import {errorReports} from '@/base/errorReports';
import {crashReports} from '@/device/crashReports';
import {files} from '@/device/files';
import {dateLib} from '@/i18n/dates';

/** Returns the name of a day, such as "20261223". The year is Gregorian in all languages. */
export const nameOfDay = (date = dateLib()) => date.format('YYYYMMDD');

/** Returns the names of the days whose files are kept, today first. */
export const lastDays = () => Array.from({length: 7}, (_, daysAgo) => nameOfDay(dateLib().subtract(daysAgo, 'day')));

/** True for a file of earlier versions of the app, which contains a complete JSON array. */
const isOldFormat = (text: string) => text.startsWith('[') && text.endsWith(']');

/** Ends each entry with a comma, so that the next batch can be appended without reading the file. */
const encode = (entries: string[]) => entries.map(entry => `${JSON.stringify(entry)},`).join('');

const decode = (text: string): string[] => JSON.parse(isOldFormat(text) ? text : `[${text.slice(0, -1)}]`);

/** The day files in a folder. Tasks run one after the other, in the order of their calls. */
export class DayFiles {
  private latestTask: Promise<unknown> = Promise.resolve();

  constructor(private readonly folder: string) {}

  private path = (day: string) => `${this.folder}${day}.log`;

  /** Reports the file's size before reading it: a file that is too large for the memory crashes the app. */
  private async readText(day: string) {
    const path = this.path(day);
    const note = `Reading the activity log of ${day}: ${await files.size(path)} bytes`;
    crashReports.log(note);
    errorReports.addBreadcrumb('activityLog', {note});
    return files.read(path);
  }

  private inTurn<Result>(task: () => Promise<Result>, fallback: Result): Promise<Result> {
    const result = this.latestTask.then(task).catch(() => fallback);
    this.latestTask = result;
    return result;
  }

  /** Appends a batch. Never fails: a batch that can't be written is lost. */
  append = (day: string, entries: string[]) =>
    this.inTurn(() => files.append(this.path(day), encode(entries)), undefined);

  /** Returns the day's entries; none if the file is missing or damaged. */
  read = (day: string) => this.inTurn(async () => decode((await this.readText(day)) ?? ''), []);

  /** Creates the folder, deletes old files, and converts today's file if it has the format of earlier versions. */
  prepare = () =>
    this.inTurn(async () => {
      await files.makeFolder(this.folder);
      const kept = lastDays().map(day => `${day}.log`);
      const old = (await files.list(this.folder)).filter(name => !kept.includes(name));
      await Promise.allSettled(old.map(name => files.remove(this.folder + name)));

      const today = nameOfDay();
      const text = await this.readText(today);
      if (text && isOldFormat(text)) await files.write(this.path(today), encode(decode(text)));
    }, undefined);
}
