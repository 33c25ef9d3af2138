/*
 * Checks how the logo is saved, replaced and read back, with files and storage kept in memory.
 * `written` holds the files by path, and `stored` the saved values by key.
 */
import {PRINTER_PATH} from '@/base/constants/device';
import {files} from '@/device/files';
import {written} from '@/device/files/index.memory';
import {stored} from '@/device/storage/index.memory';

import {getBase64Logo, getLogoPath, loadLogo, updateLogo} from './logo';

test('a new logo replaces the old one, unless the new file can not be copied', async () => {
  written.set('file:///picked/1.jpeg', 'one').set('file:///picked/2.jpeg', 'two');
  const now = jest.spyOn(Date, 'now').mockReturnValue(1);
  const first = await updateLogo({path: 'file:///picked/1.jpeg'});
  expect(first).toBe(`${files.documents}logo_1.jpeg`);
  // A second call in the same millisecond uses the same file name, and must not delete the file.
  expect(await updateLogo({path: 'file:///picked/1.jpeg'})).toBe(first);
  // No `data` was passed, so the cache is empty and this reads the copied file.
  expect(await getBase64Logo()).toBe(btoa('one'));

  now.mockReturnValue(2);
  // The copy fails before the new name is stored, so the first logo stays in use.
  await expect(updateLogo({path: 'file:///picked/none.jpeg'})).rejects.toThrow('No file');
  expect(await getLogoPath()).toBe(first);

  const second = await updateLogo({path: 'file:///picked/2.jpeg', data: btoa('two')});
  expect([await getLogoPath(), written.has(first), await getBase64Logo()]).toEqual([second, false, btoa('two')]);
  expect(stored.get('restaurantLogoFilename')).toBe('logo_2.jpeg');
  now.mockRestore();
});

test('without a logo, loadLogo returns undefined, or the logo of an older version of the app', async () => {
  expect(await loadLogo()).toBeUndefined();
  // Only the fixed path gets a file here, so `loadLogo` falls back to it.
  written.set(PRINTER_PATH, 'older');
  expect(await loadLogo()).toBe(btoa('older'));
});
