import {PRINTER_PATH} from '@/base/constants/device';
import {errorReports} from '@/base/errorReports';
import {getIsImproveRestaurantLogoLoadingEnabled} from '@/config/flags';
import {files} from '@/device/files';
import {storage} from '@/device/storage';

// The logo is stored twice: in a dated file, whose name is in the storage, and at the fixed path `PRINTER_PATH`. Older
// versions of the app read it there, and so does this version if the flag for logo files is off, or if the dated file
// is missing.

const FILENAME_KEY = 'restaurantLogoFilename';

/** The logo as Base64. */
let cachedLogo: string | undefined;

const pathOf = (filename: string) => `${files.documents}${filename}`;

async function readStoredPath(): Promise<string | undefined> {
  const filename = await storage.getItem(FILENAME_KEY);
  return filename ? pathOf(filename) : undefined;
}

/** Returns the path of the logo's dated file, or undefined if there is none. */
export async function getLogoPath(): Promise<string | undefined> {
  const path = await readStoredPath();
  return path && (await files.exists(path)) ? path : undefined;
}

/** Returns the logo as Base64. Fails if the file can't be read. */
export async function getBase64Logo(): Promise<string | undefined> {
  if (cachedLogo) return cachedLogo;
  const path = await getLogoPath();
  const logo = path && (await files.readBase64(path));
  if (logo) cachedLogo = logo;
  return logo || undefined;
}

/** Returns the logo for receipts as Base64, or undefined if there is none, or the file can't be read. */
export async function loadLogo(): Promise<string | undefined> {
  errorReports.addBreadcrumb('print', {message: 'Reading the logo for the printer'});
  try {
    const logo = getIsImproveRestaurantLogoLoadingEnabled() ? await getBase64Logo() : undefined;
    return logo ?? (await files.readBase64(PRINTER_PATH)) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Saves a picture as the new logo in a dated file, and returns the path of the file. */
export async function updateLogo({path, data}: {path: string; data?: string | null}): Promise<string> {
  const oldPath = await readStoredPath();
  const filename = `logo_${Date.now()}.jpeg`;
  const newPath = pathOf(filename);
  await files.copy(path, newPath);
  await storage.setItem(FILENAME_KEY, filename);
  cachedLogo = data ?? undefined;
  // Delete the old logo last, so that a failure never leaves the restaurant without a logo.
  if (oldPath && oldPath !== newPath) await files.remove(oldPath).catch(() => {});
  return newPath;
}

/** Saves a picture as the new logo in both places. */
export async function saveLogo(picture: {path: string; data?: string | null}): Promise<void> {
  await updateLogo(picture);
  await files.copy(picture.path, PRINTER_PATH);
}
