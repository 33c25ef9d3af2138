/*
 * Builds a thunk that shows a custom alert about sold-out options and leaves the decision to the
 * caller's cancel and proceed callbacks. The translated text is used twice: as a plain message
 * without its style markers, and as a styled element that gets the markers. Tracking runs beside
 * the buttons and never decides what they do.
 */
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {Gray, Red} from '@/ui/tokens';
import {getOptionNames, menuWithOptionsSoldOutTracker} from '../../../options/requiredOptions';

type Answers = {businessId?: number; cancel: () => void; proceed: () => void};

/** Asks whether an item is to have options without which it can't be ordered, and which ran out. */
export const warnOfSoldOutOptions =
  (options: MenuOption[], {businessId, cancel, proceed}: Answers): AppThunk =>
  dispatch => {
    const title = t('menuOption.unavailableOption.title');
    const text = t('menuOption.unavailableOption.content', {value: getOptionNames(options), count: options.length});
    // Holds the check for a business id in one place. The id is passed on as a plain number, so
    // the reports below need no check of their own.
    const track = (report: (id: number) => void) => {
      if (businessId) report(businessId);
    };
    dispatch(
      actionsAlert.setCustomAlert(
        title,
        text.replaceAll('-$codeStyle-', ''),
        [
          {
            text: t('common.cancel'),
            // The click is reported before cancel runs the caller's code.
            onPress: () => {
              track(id => menuWithOptionsSoldOutTracker.onClickPopup('cancelButton', id, title));
              cancel();
            },
          },
          {text: t('common.continue'), onPress: proceed},
        ],
        {
          impressionTracker: () => track(id => menuWithOptionsSoldOutTracker.onImpressPopup(id, title)),
          altMessage: (
            <TextMultipleStyle
              baseStyle={{color: Gray[700]}}
              stylePositions={[undefined, {color: Red[600]}]}
              textAlign="center"
            >
              {text}
            </TextMultipleStyle>
          ),
        },
      ),
    );
  };
