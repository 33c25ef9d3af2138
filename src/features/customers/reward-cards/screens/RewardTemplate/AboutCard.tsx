/*
 * Shows a link with an info icon that opens a modal with an explanation and a small drawing. The
 * link sets `isOpen`, and the close button of the modal clears it. Link and modal share the same
 * title text, so a change of that translation shows in both.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Green, Orange, Space} from '@/ui/tokens';

/** A link that explains where customers see the card. */
export function AboutCard() {
  // The state lives here and not in the form around it, so opening the explanation renders only
  // this component again and leaves the typed input alone.
  const [isOpen, setOpen] = useState(false);
  // `hitSlop` widens the touch area by 12 on each side, so a row 20 high reacts over a height of
  // 44.
  return (
    <>
      <TouchableOpacity hitSlop={12} onPress={() => setOpen(true)} style={styles.link} testID="rewardTemplate_about">
        <Icon name="InfoCircle" color={Orange[600]} width={20} height={20} />
        <AppText color={Orange[600]}>{t('rewardCard.whatTemplate')}</AppText>
      </TouchableOpacity>
      <AppModal isVisible={isOpen} onCloseButtonPress={() => setOpen(false)}>
        <View style={styles.text}>
          <AppText fontSize="S16" fontWeight="Bold" textAlign="center">
            {t('rewardCard.whatTemplate')}
          </AppText>
          <AppText textAlign="center">{t('rewardCard.howEarnDes')}</AppText>
          <Scene width="100%" height={200}>
            <Tree x={32} y={101} />
            <Shop x={72} y={61} />
            <Sign x={160} y={46} scale={1.3} d={signs.plus} color={Green[600]} />
          </Scene>
        </View>
      </AppModal>
    </>
  );
}

const styles = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {gap: Space.S16, padding: Space.S16},
});
