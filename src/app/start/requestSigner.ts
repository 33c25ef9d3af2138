import {defaultUrl} from '@/base/build';
import {execPromise} from '@/base/execPromise';
import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';
import {ArtiselClient} from '@/services/api/artiselClient';

import {waitAtMostSeconds} from './waitAtMostSeconds';

async function measure<Result>(task: Promise<Result>) {
  const start = performance.now();
  const [, failure] = await execPromise(task);
  return {time: Math.round(performance.now() - start), failure};
}

/** Logs for support whether the signer works on this device. */
async function checkSigner() {
  if (facts.os === 'android') {
    const [status] = await execPromise(ArtiselClient.getRootStatus());
    userLog.record('Artisel', `Device root status is ${status}`);
  }
  const {time, failure} = await measure(ArtiselClient.sign({httpMethod: 'GET', url: defaultUrl, headers: {}}));
  userLog.record('Artisel', `Sign in ${time}ms: ${failure ? `failed, ${failure}` : 'success'}`);
}

export async function startRequestSigner() {
  const {time} = await measure(waitAtMostSeconds(5, ArtiselClient.init()));
  userLog.record('Artisel', `Init in ${time}ms`);
  void checkSigner();
}
