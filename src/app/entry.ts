import 'expo';
import '@/device/randomNumbers'; // Comes first, since the store's setup may already need random numbers.
import './store';
// An import without a name runs a module at once. The bundler delays all others until one of their exports is first
// used (`inlineRequires` in `metro.config.js`).
import '@/device/links'; // Reads the page's address, before the navigation replaces it.
import '@/device/printers'; // Reads the page's address, too.
import '@/device/screenReader'; // Adds an element for its texts, which has to exist before the first text.
import '@/shared/alerts/soundFiles'; // Loads the sounds, so that the first order rings at once.
import '@/shared/support/supportChat'; // Registers itself for the components in `src/ui`.
import '@/navigation/links/useIncomingLinks'; // Registers itself in `base/deepLinks`.
import '../../assets/licences.txt'; // The licences of the packages, which have to be part of the app.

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
import {renderApp} from './renderApp';
import {sendPendingSignOuts} from './start/signOuts';
import {startErrorReports} from './telemetry/startErrorReports';
import {startTracking} from './telemetry/startTracking';

// The code below runs at every start of the process. Some starts have no screen: the system starts the app for a push
// message, or for Android's foreground service.
splash.keep();
followReleases(); // Reloads outdated pages in browsers.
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
fireAndForget(getStore().dispatch(sendPendingSignOuts()));
// The native projects start "main", browsers "dpq".
for (const name of ['main', 'dpq']) AppRegistry.registerComponent(name, () => errorReporting.wrapRoot(App));
renderApp('dpq');

// Without a screen, this reports uncaught errors. The system's own handler would end the app, and so silence the
// orders. With a screen, `App` replaces this handler.
scriptErrors.onFatal(error => {
  errorReports.captureException(error);
  errorReports.recordError(error);
});
