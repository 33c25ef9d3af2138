import 'expo';
import '@/device/randomNumbers'; // The store's setup and all after it may want some.
import './store';
// A module runs when it is first used, unless it is named like these: others rely on what they do when they load.
import '@/device/links'; // Reads the page's address, before the navigation puts its own there.
import '@/device/printers'; // The same.
import '@/device/screenReader'; // Browsers read out what comes into a place that they know already.
import '@/shared/alerts/orderSounds'; // Loads the sounds: the first order mustn't wait for its own.
import '@/shared/support/supportChat'; // Hands itself to the widgets.
import '@/navigation/links/useIncomingLinks'; // Hands itself to all who open links.
import '../../assets/licences.txt'; // What the packages ask of whoever ships them.

import {enableMapSet} from 'immer';
import {AppRegistry, LogBox} from 'react-native';
import {errorReports} from '@/base/errorReports';
import {fireAndForget} from '@/base/fireAndForget';
import {errorReporting} from '@/device/errorReporting';
import {scriptErrors} from '@/device/scriptErrors';
import {splash} from '@/device/splash';
import {followPrinters} from '@/shared/printing/followPrinters';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';

import {App} from './App';
import {startActivityLog} from './activityLog/activityLog';
import {registerBackgroundWork} from './background';
import {createChannels} from './channels';
import {followReleases} from './followReleases';
import {actionsInitApp} from './operations/initApp';
import {registerAppCallbacks} from './registerAppCallbacks';
import {run} from './run';
import {sendOwedSignOuts} from './start/signOuts';
import {startErrorReports} from './telemetry/startErrorReports';
import {startTracking} from './telemetry/startTracking';

// All of this runs in every start of the process. The system makes some without a screen: for a push message, or for
// Android's foreground service.
splash.keep();
followReleases();
createChannels();
startErrorReports();
enableMapSet();
registerAppCallbacks();
followPrinters();
startTracking();
void startActivityLog({hasBuiltInPrinter: PrinterFactory.hasPrinter});
registerBackgroundWork();

LogBox.ignoreLogs([
  'Setting a timer',
  'Non-serializable values were found in the navigation state',
  'Remote debugger is in a background tab which may cause apps to perform slowly',
  'Deprecation warning:',
  'Require cycle:',
  'registerHeadlessTask',
  'Battery state',
]);

fireAndForget(getStore().dispatch(actionsInitApp.initState()));
fireAndForget(getStore().dispatch(sendOwedSignOuts()));
// The phones' projects start "main".
for (const name of ['main', 'dpq']) AppRegistry.registerComponent(name, () => errorReporting.wrapRoot(App));
run('dpq');

// The screen shows what nobody caught. Without one the system would end the app, and the orders' ringing with it.
scriptErrors.onFatal(error => {
  errorReports.captureException(error);
  errorReports.recordError(error);
});
