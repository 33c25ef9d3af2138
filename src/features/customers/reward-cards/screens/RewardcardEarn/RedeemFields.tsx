/*
 * Draws the field for a redeem code, with a hint below it and a link that explains where codes
 * come from. The state belongs to `useRedeemForm` in the parent: typing goes up through
 * `changeCode`, and the text and the error flag come back as props.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {siteUrl} from '@/config/sites';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {FontSize, Gray, Orange, Space} from '@/ui/tokens';

import {enterKeyProps} from '../../components/enterKeyProps';
import {CODE_LENGTH} from '../../operations/redeemCode';
import type {useRedeemForm} from './useRedeemForm';

/**
 * Picked from the hook's return type, so a change there shows up here as a type error. The parent
 * spreads the whole form, and the rest of it is ignored.
 */
type Props = Pick<ReturnType<typeof useRedeemForm>, 'code' | 'changeCode' | 'isUnknown'> & {onSubmit: () => void};

const explainCode = () =>
  navigate('webview', {url: siteUrl('guide', '/reward-card-code'), title: t('rewardCard.how_get_code')});

/**
 * The error shows while `isUnknown` is true, and the next change of the text removes it.
 * `maxLength` is the same constant by which the form decides that a code is complete, so a full
 * field is a code that can be sent.
 */
export const RedeemFields = ({code, changeCode, isUnknown, onSubmit}: Props) => (
  <View style={styles.fields}>
    <AppText fontSize="S16">{t('rewardCard.enter_redeem')}</AppText>
    <FormTextField
      $errorMessage={isUnknown ? t('rewardCard.code_invalid') : undefined}
      $hideLabel
      $inputStyle={styles.code}
      accessibilityLabel={t('rewardCard.enter_redeem')}
      autoFocus
      keyboardType="number-pad"
      maxLength={CODE_LENGTH}
      onChangeText={changeCode}
      placeholder={t('rewardCard.sample_redeem')}
      testID="rewardcardEarn_code"
      value={code}
      {...enterKeyProps(onSubmit)}
    />
    <AppText color={Gray[550]}>{t('rewardCard.redeem_des')}</AppText>
    <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={explainCode} style={styles.link}>
      <Icon name="InfoCircle" color={Orange[600]} width={20} height={20} />
      <AppText color={Orange[600]}>{t('rewardCard.how_get_code')}</AppText>
    </TouchableOpacity>
  </View>
);

/**
 * `textAlignVertical` has an effect on Android only, where it centres the text in the fixed
 * height.
 */
const styles = StyleSheet.create({
  fields: {gap: Space.S8},
  code: {...FontSize.S24, height: 44, textAlign: 'center', textAlignVertical: 'center'},
  link: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: Space.S4},
});
