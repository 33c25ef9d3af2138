import {errorReports} from '@/base/errorReports';
import {crashReports} from '@/device/crashReports';
import {files} from '@/device/files';
import {dateLib} from '@/i18n/dates';

/** Days are named "YYYYMMDD", in Gregorian years whatever the language. */
export const nameOfDay = (date = dateLib()) => date.format('YYYYMMDD');

/** The days that are kept, today first. */
export const lastDays = () => Array.from({length: 7}, (_, daysAgo) => nameOfDay(dateLib().subtract(daysAgo, 'day')));

/** Earlier versions wrote a day as one JSON list. */
const isWholeList = (text: string) => text.startsWith('[') && text.endsWith(']');

/** Each entry ends in a comma: a batch is appended without reading what is there. */
const encode = (entries: string[]) => entries.map(entry => `${JSON.stringify(entry)},`).join('');

const decode = (text: string): string[] => JSON.parse(isWholeList(text) ? text : `[${text.slice(0, -1)}]`);

/** The day files of one folder. Works on them one after the other, in the order it was asked. */
export class DayFiles {
  private latestTask: Promise<unknown> = Promise.resolve();

  constructor(private readonly folder: string) {}

  private path = (day: string) => `${this.folder}${day}.log`;

  /** A day can outgrow the memory, which ends the app: what reports the crash names it, and its size. */
  private async readText(day: string) {
    const path = this.path(day);
    const note = `Reading the activity log of ${day}: ${await files.size(path)} bytes`;
    crashReports.log(note);
    errorReports.addBreadcrumb('activityLog', {note});
    return files.read(path);
  }

  private runInTurn<Result>(task: () => Promise<Result>, fallback: Result): Promise<Result> {
    const result = this.latestTask.then(task).catch(() => fallback);
    this.latestTask = result;
    return result;
  }

  /** A batch that can't be written is lost: the log never stands in the way of what it tells about. */
  append = (day: string, entries: string[]) =>
    this.runInTurn(() => files.append(this.path(day), encode(entries)), undefined);

  /** The day's entries, none when its file is missing or damaged. */
  read = (day: string) => this.runInTurn(async () => decode((await this.readText(day)) ?? ''), []);

  /** Makes the folder, removes all but the last days, and lets today's file be appended to. */
  prepare = () =>
    this.runInTurn(async () => {
      await files.makeFolder(this.folder);
      const kept = lastDays().map(day => `${day}.log`);
      const old = (await files.list(this.folder)).filter(name => !kept.includes(name));
      await Promise.allSettled(old.map(name => files.remove(this.folder + name)));

      const today = nameOfDay();
      const text = await this.readText(today);
      if (text && isWholeList(text)) await files.write(this.path(today), encode(decode(text)));
    }, undefined);
}
