import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {flagsReady} from '@/config/flagClient';
import {getFeatureDisabled} from '@/config/flags';
import {loadTexts} from './builtInTexts';
import {dateLib} from './dates';
import {i18n} from './i18n';
import {Locale} from './locale';

/** How long the first screen may wait for the flags. Without them it shows in Chinese, until the next start. */
const LONGEST_WAIT = 5000;

/**
 * Turns Chinese into English where Chinese is switched off; the user's choice stays stored. Call it before the first
 * screen is drawn: what is on screen already would stay Chinese.
 */
export async function leaveClosedLanguage() {
  if (i18n.locale !== Locale.ZH) return;
  await execPromise(withinTime(flagsReady(), LONGEST_WAIT, 'No flags in time'));
  if (i18n.locale !== Locale.ZH || !getFeatureDisabled('dpq.omx-app.chinese-language.disabled')) return;
  await execPromise(loadTexts(Locale.EN));
  i18n.locale = Locale.EN;
  dateLib.locale(Locale.EN);
}
