// npm run check  types, lint and format of the code, without tests
import {checkCode, counts} from './setup/checks.mjs';
import {installPackages} from './setup/packages.mjs';

await installPackages();
await checkCode();
process.exit(counts.failed ? 1 : 0);
