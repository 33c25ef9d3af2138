import {type Context, type GraphqlAnswers, Refusal, type SentFile} from '../answers/types';
import type {Call} from '../server/call';

interface SentPhoto {
  in: {file: SentFile};
}

/** Keeps the app's reports, so that tests can check them. Also answers uploads of photos. */
export class Received {
  /** Events for the platform's analytics collector, with the query parameters of their requests. */
  analytics: {event: Record<string, unknown>; query: Record<string, string>}[] = [];
  acknowledgements: unknown[] = [];
  errorReports: unknown[] = [];
  activityLogs: {logDate: string; filename: string; text: string}[] = [];

  clear() {
    this.analytics = [];
    this.acknowledgements = [];
    this.errorReports = [];
    this.activityLogs = [];
  }

  routes = {
    'POST scribe': ({body, searchParams}: Call) => {
      this.analytics.push({event: body, query: Object.fromEntries(searchParams)});
      return undefined;
    },
    'POST acknowledge-notification': this.acknowledge.bind(this),
    'POST bff-proxy/acknowledge-notification': this.acknowledge.bind(this),
  };

  answers: GraphqlAnswers = {
    Mutation: {
      activityLogUpload: (_: unknown, {in: log}: {in: {file: SentFile; logDate: string}}) => {
        const {filename, data} = requiredFile(log.file);
        this.activityLogs.push({logDate: log.logDate, filename, text: data.toString()});
        return {success: true};
      },
      captureError: (_: unknown, {in: report}: {in: unknown}) => {
        this.errorReports.push(report);
        return {success: true};
      },
      uploadPhoto: (_: unknown, {in: photo}: SentPhoto, {keepFile}: Context) => keptPhoto(photo.file, keepFile),
    },
  };

  private acknowledge({body}: Call) {
    if (!Array.isArray(body.data)) {
      throw new Refusal(400, 'An acknowledgement has a list "data"');
    }
    this.acknowledgements.push(body.data);
    return {data: {success: true}};
  }
}

export function keptPhoto(file: SentFile | undefined, keepFile: Context['keepFile']) {
  const {id, url} = keepFile(requiredFile(file));
  return {id, largeUrl: url, smallUrl: url, thumbUrl: url, thumbnailUrl: url};
}

/** In bytes. Smaller photos get the grade BAD, since they show few details. */
const BAD_BELOW = 20_000;

/** Also grades the photo if the app asks for a grade. */
export const gradedPhoto = ({files, body}: Call, keepFile: Context['keepFile']) => ({
  ...keptPhoto(files.file, keepFile),
  ...(body.requestAestheticScore === 'true' && {
    aestheticLevel: requiredFile(files.file).data.length < BAD_BELOW ? 'BAD' : 'GOOD',
  }),
});

/** Returns the file. Throws a 400 if there is none. */
function requiredFile(file: SentFile | undefined): SentFile {
  if (!file || !Buffer.isBuffer(file.data)) {
    throw new Refusal(400, 'The request holds no file');
  }
  return file;
}
