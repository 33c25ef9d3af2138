import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {FontWeight, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {RecommendedMenuPicture} from '../../../pictures';

/**
 * The font weights of the text's parts (ten at most). Every second part names a button or a title in the app, and is
 * emphasized.
 */
const partWeights = Array.from({length: 10}, (_, part) => part % 2 === 1 && FontWeight.Medium);

type Props = {isVisible: boolean; onCloseRecommendedMenuModal: () => void};

/** Explains how items get into the recommended group, which the platform fills. */
export const RecommendedMenuInstructionModal = ({isVisible, onCloseRecommendedMenuModal}: Props) => (
  <AppModal
    containerStyle={styles.card}
    isVisible={isVisible}
    onBackButtonPress={onCloseRecommendedMenuModal}
    onBackdropPress={onCloseRecommendedMenuModal}
  >
    <View style={styles.picture}>
      <RecommendedMenuPicture width="100%" height={160} />
    </View>
    <View style={styles.texts}>
      <AppText fontWeight="Bold" fontSize="S18" textAlign="center">
        {t('menugroup.recommendedMenuWarning.title')}
      </AppText>
      <TextMultipleStyle color={Gray[500]} stylePositions={partWeights} textAlign="center">
        {t('menugroup.recommendedMenuWarning.description')}
      </TextMultipleStyle>
      <AppButton
        onPress={onCloseRecommendedMenuModal}
        text={t('common.understood')}
        width="100%"
        testID="recommendedMenu_understood"
      />
    </View>
  </AppModal>
);

const styles = StyleSheet.create({
  card: {padding: 0, overflow: 'hidden'},
  picture: {borderTopLeftRadius: Radius.R8, borderTopRightRadius: Radius.R8, backgroundColor: Orange[10]},
  texts: {alignItems: 'center', gap: Space.S16, padding: Space.S16},
});
