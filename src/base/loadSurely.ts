import {wait} from './wait';

/** For code without which orders would be missed: a browser that is offline when it fetches it goes on asking. */
export async function loadSurely<Code>(load: () => Promise<Code>): Promise<Code> {
  for (;;) {
    try {
      return await load();
    } catch {
      await wait(1000);
    }
  }
}
