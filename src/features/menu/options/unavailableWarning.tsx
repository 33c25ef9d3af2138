import {actionsAlert} from '@/store/operations/alert';
import type {AlertButton} from '@/store/state/customAlert';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {Gray, Red} from '@/ui/tokens';

/** Shows an alert that items can't be ordered because of their options. The text between two `-$codeStyle-` is red. */
export const warnOfUnavailableItems = (
  title: string,
  text: string,
  buttons: AlertButton[],
  impressionTracker: () => void,
) =>
  actionsAlert.setCustomAlert(title, text.replaceAll('-$codeStyle-', ''), buttons, {
    impressionTracker,
    altMessage: (
      <TextMultipleStyle
        baseStyle={{color: Gray[700]}}
        stylePositions={[undefined, {color: Red[600]}]}
        textAlign="center"
      >
        {text}
      </TextMultipleStyle>
    ),
  });
