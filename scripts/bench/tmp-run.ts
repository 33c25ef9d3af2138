import {bundle} from '/work/main/scripts/bench/bundle';
import {measureMenu} from '/work/main/scripts/bench/menu';
process.env.CHROMIUM = '/usr/bin/chromium';
(async () => {
  const t = Date.now();
  const folder = process.env.FOLDER ?? await bundle('.', 'app');
  console.log('bundled', Date.now() - t);
  console.log(await measureMenu(folder));
  process.exit(0);
})().catch(e => { console.error(e); process.exit(1); });
