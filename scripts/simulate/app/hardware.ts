import {AxiosError, type AxiosResponse, type InternalAxiosRequestConfig} from 'axios';
import {wait} from '@/base/wait';
import {facts} from '@/device/facts';
import {secrets} from '@/device/keychain/index.memory';
import {plugged, tellSunmiPresence} from '@/device/printers/index.memory';
import {createPaperPrinter, paperAsText} from '@/device/printers/paper/paper';
import {pushService} from '@/device/push/index.memory';
import {stored} from '@/device/storage/index.memory';
import {api} from '@/services/api/client';
import {host} from './host';

// Connects the app to the simulated storage, network and printer. Import this first.

/** Loads the app's storage (`memory`) from the disk (`disk`), and saves each change there until the app ends. */
function keepOnDisk(memory: Map<string, string>, disk: Map<string, string>) {
  for (const [key, value] of disk) memory.set(key, value);
  memory.set = (key, value) => {
    if (host.isFull()) throw new Error('The device is full');
    if (!host.line.program.isDead) {
      disk.set(key, value);
      host.act();
    }
    return Map.prototype.set.call(memory, key, value) as typeof memory;
  };
  memory.delete = key => {
    if (!host.line.program.isDead) disk.delete(key);
    return Map.prototype.delete.call(memory, key);
  };
}

/** Replaces axios' own network code. */
async function send(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
  const {baseURL = '', url = '', method = 'get', data, timeout} = config;
  const fail = (message: string, code: string) => new AxiosError(message, code, config);
  const headers = Object.fromEntries(Object.entries(config.headers.toJSON()).map(([name, text]) => [name, `${text}`]));
  const answer = await new Promise<Response>((resolve, reject) => {
    fetch(baseURL + url, {method: method.toUpperCase(), headers, body: data || undefined}).then(resolve, () =>
      reject(fail('Network Error', 'ERR_NETWORK')),
    );
    setTimeout(() => reject(fail('timeout', 'ECONNABORTED')), timeout || 60_000);
  });
  const {ok, status} = answer;
  const text = await answer.text();
  const response = {status, headers: {}, data: text, statusText: '', config, request: {}};
  if (ok) return response;
  const failure = {...response, data: text.startsWith('{') ? JSON.parse(text) : text};
  throw new AxiosError(`Request failed with status code ${status}`, 'ERR_BAD_REQUEST', config, {}, failure);
}

let hasPaper = true;
export const setPaper = (has: boolean) => {
  hasPaper = has;
};
function failWithoutPaper() {
  if (!hasPaper) throw new Error('The printer is out of paper');
}

function plugStar() {
  let isOn = false;
  setTimeout(() => (isOn = true), host.printerAfter);
  plugged.star = {
    searchPrinter: async () => (isOn ? [{portName: 'USB:1'}] : []),
    connect: async () => isOn,
    async print(_port, _emulation, commands) {
      await wait(300);
      failWithoutPaper();
      const lines = commands.flatMap(command => ('appendBitmapText' in command ? command.appendBitmapText : []));
      host.printed(lines.join('\n'));
    },
  };
}

/** Connects a built-in printer. Each ticket takes 300 ms, and fails if there is no paper. */
function plugBuiltInPrinter() {
  const printer = createPaperPrinter('58mm', paper => host.printed(paperAsText(paper)));
  plugged.sunmi = new Proxy(printer, {
    get(_, name: keyof typeof printer) {
      const member = printer[name] as (...args: unknown[]) => unknown;
      if (typeof member !== 'function') return member;
      return async (...args: unknown[]) => {
        failWithoutPaper();
        if (name === 'enterPrinterBuffer') await wait(300);
        return member(...args);
      };
    },
  });
  setTimeout(() => tellSunmiPresence(true), host.printerAfter);
}

const {name, printer, push} = host.plan;
facts.appId = 'app.dpq.merchant';
facts.uniqueId = async () => name;
facts.hardwareId = name;
pushService.token = push ? `push-${name}` : '';
keepOnDisk(stored, host.disk.storage);
keepOnDisk(secrets, host.disk.keychain);
api.instance.defaults.adapter = send;
if (printer === 'Star') plugStar();
else if (printer) plugBuiltInPrinter();
