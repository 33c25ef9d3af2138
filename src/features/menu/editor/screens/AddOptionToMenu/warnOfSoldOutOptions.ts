import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import type {AppThunk} from '@/store/types';
import {getOptionNames, menuWithOptionsSoldOutTracker} from '../../../options/requiredOptions';
import {warnOfUnavailableItems} from '../../../options/unavailableWarning';

type Answers = {businessId?: number; cancel: () => void; proceed: () => void};

/** Asks whether an item is to have options without which it can't be ordered, and which ran out. */
export const warnOfSoldOutOptions =
  (options: MenuOption[], {businessId, cancel, proceed}: Answers): AppThunk =>
  dispatch => {
    const title = t('menuOption.unavailableOption.title');
    const text = t('menuOption.unavailableOption.content', {value: getOptionNames(options), count: options.length});
    const track = (report: (id: number) => void) => {
      if (businessId) report(businessId);
    };
    const pressCancel = () => {
      track(id => menuWithOptionsSoldOutTracker.onClickPopup('cancelButton', id, title));
      cancel();
    };
    const buttons = [
      {text: t('common.cancel'), onPress: pressCancel},
      {text: t('common.continue'), onPress: proceed},
    ];
    const impress = () => track(id => menuWithOptionsSoldOutTracker.onImpressPopup(id, title));
    dispatch(warnOfUnavailableItems(title, text, buttons, impress));
  };
