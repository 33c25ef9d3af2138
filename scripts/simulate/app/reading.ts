import {store} from '@/app/store';
import {registerActivityLogger} from '@/base/userLog';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {host} from './host';

// Logs all alerts that staff read, and the app's own log of each order.

/** The alert that is open. It is logged only once. */
let read: unknown;

store.subscribe(() => {
  const {customAlert, errorPopup} = store.getState();
  const error = errorPopup.apiError;
  const now = customAlert.title ? customAlert : error;
  const isNew = now !== undefined && now !== read;
  read = now;
  if (!isNew) return;
  const {title, message} = customAlert;
  host.say('reads', title ? `${title}: ${message}` : `error ${error?.code} ${error?.messageError}`);
});

const showSystem = shownAlerts.push.bind(shownAlerts);
shownAlerts.push = (...alerts) => {
  for (const {title, message} of alerts) host.say('reads', `${title}: ${message}`);
  return showSystem(...alerts);
};

registerActivityLogger({
  record: (tag, value) => tag === 'order' && host.say('order', value),
  upload: async () => ({status: 'SUCCESS'}),
});
