/*
 * Draws a warning card with two ways out. Going on records in the store that the error was
 * acknowledged, while trying again calls the `onPress` that came with the toast. Both then hide
 * the toast through `customToast`, so the card keeps no state of its own.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {eventPermissionErrorUi} from '@/store/state/namespace';

import {AppText} from '@/ui/AppText';
import {type CustomToast, customToast} from '@/ui/customToast';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {Action, Card} from './Card';

type Props = Pick<Extract<CustomToast, {type: 'permissionErrorToast'}>, 'onPress'>;

/** Tells the user that their permissions couldn't be loaded, and offers a retry. */
export function PermissionErrorToast({onPress: reloadPermissions}: Props) {
  const dispatch = useAppDispatch();

  const dismiss = () => {
    // The flag is in the store, so it outlasts the card that `hide` takes away.
    dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(true));
    customToast.hide();
  };
  // Leaves the acknowledged flag alone: a retry doesn't count as accepting the error.
  const tryAgain = () => {
    // `onPress` may be missing, and then the button only closes the card. The card doesn't wait
    // for the result of the reload.
    reloadPermissions?.();
    customToast.hide();
  };

  return (
    <Card position="bottom" style={styles.card} testID="permissionErrorToast">
      <View style={styles.icon}>
        <Icon name="WarningCircleFilled" width={40} height={40} color={Red[600]} />
      </View>
      <View style={styles.content}>
        <AppText color={Gray[700]} fontSize="S16" fontWeight="Medium">
          {t('manageBranch.permissionError.title')}
        </AppText>
        <AppText color={Gray[550]}>{t('manageBranch.permissionError.description')}</AppText>
        <View style={styles.actions}>
          <Action
            label={t('manageBranch.permissionError.continue')}
            color={Gray[550]}
            fontWeight="Medium"
            onPress={dismiss}
          />
          <Action
            label={t('manageBranch.permissionError.tryAgain')}
            color={Orange[600]}
            fontWeight="Medium"
            onPress={tryAgain}
          />
        </View>
      </View>
    </Card>
  );
}

/**
 * `card` turns the base card into a row with the icon beside the texts. `content` takes the
 * remaining width, so long texts wrap instead of running out of the card.
 */
const styles = StyleSheet.create({
  card: {flexDirection: 'row', gap: Space.S8, borderRadius: Radius.R8},
  icon: {padding: Space.S4},
  content: {flex: 1, gap: Space.S12},
  actions: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: Space.S16},
});
