import {files} from '@/device/files';
import {getGraphqlSdk} from '@/services/graphql/sdk';

/** Sends a day to support as a CSV file. The temporary file is deleted afterwards, also after a failure. */
export async function sendDay(folder: string, day: string, entries: string[]) {
  const name = `${day}.csv`;
  const uri = folder + name;
  try {
    await files.write(uri, `Time, Method, Value\n${entries.map(entry => `${entry}\r\n`).join('')}`);
    const {activityLogUpload} = await getGraphqlSdk().uploadActivityLog(
      {in: {file: {uri, name, type: 'text/csv'}, logDate: day.replace(/(....)(..)(..)/, '$1-$2-$3')}},
      // The caller shows one alert for all days.
      {showDefaultAlert: false},
    );
    if (activityLogUpload?.success === false) throw new Error(`The server refused the activity log of ${day}`);
  } finally {
    await files.remove(uri).catch(() => {});
  }
}
