/*
 * Shows one piece of advice with an optional image and two buttons. `useInsightPopup` supplies the
 * advice, the tracking and the closing, and `useInsightAlert` supplies what the two answers do.
 * Both handlers run in the same order: the answer, the tracking, the closing.
 */
import {Image, StyleSheet, View} from 'react-native';

import {AppModal} from '@/ui/AppModal';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';
import {useInsightAlert} from '../cards/useInsightAlert';

import {useInsightPopup} from './useInsightPopup';

/** The platform's advice on the shop's business. The user has to press one of the buttons. */
export default function InsightPopup() {
  const {advice, trackClick, close} = useInsightPopup('insightPopup');
  const {later, accept} = useInsightAlert();
  // Past this line the advice exists, so fallbacks are needed just for its optional parts: the
  // image and the labels of the two actions.
  if (!advice) return null;

  const onLater = () => {
    // Not awaited, so the click is tracked and the popup closes without delay.
    void later();
    trackClick('insightPopupSecondaryButton');
    close();
  };
  const onAccept = () => {
    // If the advice has a survey, this opens no link yet. `SurveyDialog` does that once it is
    // answered or, for a plain dismissal, not at all.
    accept();
    trackClick('insightPopupPrimaryButton');
    close();
  };
  return (
    <AppModal isVisible>
      <View style={styles.content}>
        {advice.imageUrl ? <Image source={{uri: advice.imageUrl}} style={styles.image} /> : null}
        <Message title={advice.title} text={advice.description} />
      </View>
      <ButtonGroup
        onPressLeft={onLater}
        onPressRight={onAccept}
        testIDLeft="insightPopup_later"
        testIDRight="insightPopup_accept"
        textLeft={advice.secondaryAction?.label ?? ''}
        textRight={advice.primaryAction?.label ?? ''}
      />
    </AppModal>
  );
}

const styles = StyleSheet.create({
  content: {alignItems: 'center', gap: Space.S12, padding: Space.S8, paddingBottom: Space.S24},
  image: {width: 150, height: 100, resizeMode: 'contain'},
});
