/*
 * Builds a thunk that shows a popup before sold-out options go onto an item and hands the answer
 * back through the caller's callbacks. The names and the number of the options go into one
 * translated text. The same title heads the popup and labels its tracking calls.
 */
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import type {AppThunk} from '@/store/types';
import {getOptionNames, menuWithOptionsSoldOutTracker} from '../../../options/requiredOptions';
import {warnOfUnavailableItems} from '../../../options/unavailableWarning';

type Actions = {businessId?: number; cancel: () => void; proceed: () => void};

/** Asks before an item gets options that are sold out. Customers couldn't order the item then. */
export const warnOfSoldOutOptions =
  (options: MenuOption[], {businessId, cancel, proceed}: Actions): AppThunk =>
  dispatch => {
    const title = t('menuOption.unavailableOption.title');
    const text = t('menuOption.unavailableOption.content', {value: getOptionNames(options), count: options.length});
    const trackImpression = () => {
      // A missing business id, or 0, skips the report and nothing else: the popup still opens, and
      // cancel still runs below.
      if (businessId) menuWithOptionsSoldOutTracker.onImpressPopup(businessId, title);
    };
    const pressCancel = () => {
      if (businessId) menuWithOptionsSoldOutTracker.onClickPopup('cancelButton', businessId, title);
      cancel();
    };
    const buttons = [
      {text: t('common.cancel'), onPress: pressCancel},
      {text: t('common.continue'), onPress: proceed},
    ];
    dispatch(warnOfUnavailableItems(title, text, buttons, trackImpression));
  };
