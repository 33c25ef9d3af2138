/*
 * Lets staff close the chosen branch for a while or, if it is closed, open it for a while. The
 * outer component finds out which of the two applies, tracks that the sheet is shown and, through
 * `key`, decides when the inner one starts afresh. The inner one holds the selected period. On
 * confirmation it tracks the press, closes the sheet and only then dispatches the change.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {untilNextHours} from '@/shared/shop/closingDuration';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {FontWeight, Frame, Gray, Orange, Space} from '@/ui/tokens';
import {actionClickQuickShopClose, impressQuickShopCloseLayer, TempClosePeriod} from './quickSwitchTracker';
import {useChosenBranch} from './useChosenBranch';

const MINUTE_MS = 60_000;

/** `duration`: in milliseconds, or missing for "until the next hours". */
type Period = {label: string; duration?: number; tempClosePeriod: TempClosePeriod};

/** Returns for how long staff can close a shop that `isOpen`, or open one that is closed. */
function getPeriods(isOpen: boolean): Period[] {
  const thirtyMinutes = {
    label: t('open_close.shopCloseOpen.xxMinutes', {time: 30}),
    duration: 30 * MINUTE_MS,
    tempClosePeriod: TempClosePeriod.thirtyMinutes,
  };
  const oneHour = {
    label: t('open_close.shopCloseOpen.oneHour'),
    duration: 60 * MINUTE_MS,
    tempClosePeriod: TempClosePeriod.oneHour,
  };
  const twoHours = {
    label: t('open_close.shopCloseOpen.xxHours', {time: 2}),
    duration: 120 * MINUTE_MS,
    tempClosePeriod: TempClosePeriod.twoHours,
  };
  // Has no `duration`, so `confirm` passes undefined on, which stands for "until the next hours".
  const untilNextOpening = {
    label: t('open_close.shopCloseOpen.temporarilyClose.untilNextWorkingHour'),
    tempClosePeriod: TempClosePeriod.nextDay,
  };
  // The first two periods are the same in both cases. An open shop can also close until its next
  // hours, while a closed one can open for two hours at most.
  return [thirtyMinutes, oneHour, isOpen ? untilNextOpening : twoHours];
}

type Props = {isVisible: boolean; onCloseModal: () => void};

/** Asks for how long to close the chosen branch or, if it is closed, to open it. */
export function ShopCloseOpenBottomSheet({isVisible, onCloseModal}: Props) {
  const business = useChosenBranch();
  // A missing branch or status counts as closed, so the sheet shows the periods for opening.
  const isOpen = Boolean(business?.deliveryStatus?.allowedToPlaceOrder);

  // Depends on `isVisible` because this component stays mounted while the sheet is hidden: each
  // opening is tracked, not just the first. If the branch opens or closes while the sheet is
  // visible, the event for the other case follows.
  useEffect(() => {
    if (isVisible) impressQuickShopCloseLayer(isOpen ? 'tempClosePeriodSelect' : 'tempOpenPeriodSelect');
  }, [isVisible, isOpen]);

  // `key` resets the chosen period when the branch opens or closes, or when staff choose another branch.
  return isVisible && <Periods key={`${business?.id} ${isOpen}`} isOpen={isOpen} onClose={onCloseModal} />;
}

/** Holds the chosen period, since the sheet's content unmounts while another page is in front. */
function Periods({isOpen, onClose}: {isOpen: boolean; onClose: () => void}) {
  const dispatch = useAppDispatch();
  const business = useChosenBranch();
  // Keeps the period's identifier, not its object, since `getPeriods` builds new objects on each
  // render.
  const [selected, setSelected] = useState<TempClosePeriod>();
  const periods = getPeriods(isOpen);
  // Undefined until staff choose, which keeps the confirm button disabled.
  const period = periods.find(({tempClosePeriod}) => tempClosePeriod === selected);
  const text = isOpen ? 'temporarilyClose' : 'temporarilyOpen';

  const confirm = () => {
    // The button only checks the period, so the branch may still be missing here. Nothing is
    // tracked or changed then.
    if (!business || !period) return;
    actionClickQuickShopClose(
      isOpen ? 'tempClosePeriodConfirmButton' : 'tempOpenPeriodConfirmButton',
      period.tempClosePeriod,
    );
    // Closes the sheet first, so that staff don't wait in it while the change runs.
    onClose();
    // The new state is the opposite of the current one. For an open shop and one hour, this gives
    // `allowedToPlaceOrder: false` and 60 * 60,000 = 3,600,000 ms.
    const deliveryStatus = {allowedToPlaceOrder: !isOpen, duration: period.duration};
    void dispatch(actionsDeliverySwitch.changeByHand(business, deliveryStatus));
  };

  return (
    <ModalBottomSheet visible onDismiss={onClose} childrenContainerStyle={styles.sheet}>
      <View style={styles.heading}>
        <View style={styles.texts}>
          <AppText fontWeight="Bold" fontSize="S18" role="heading">
            {t(`open_close.shopCloseOpen.${text}.title`)}
          </AppText>
          <AppText color={Gray[550]}>{t(`open_close.shopCloseOpen.${text}.description`)}</AppText>
        </View>
        <CloseButton onPress={onClose} style={styles.close} />
      </View>
      <View role="radiogroup" style={styles.periods}>
        {periods.map(({label, tempClosePeriod}, index) => {
          const isSelected = tempClosePeriod === selected;
          return (
            <View key={tempClosePeriod} style={[styles.period, isSelected && styles.selected]}>
              <Radio
                active={isSelected}
                onActive={() => setSelected(tempClosePeriod)}
                text={label}
                style={styles.radio}
                textStyle={isSelected ? FontWeight.Bold : undefined}
                testID={`shopCloseOpen_period_${index}`}
              />
              {tempClosePeriod === TempClosePeriod.nextDay && (
                <AppText fontSize="S12" color={Gray[550]} style={styles.hint}>
                  {untilNextHours(business)}
                </AppText>
              )}
            </View>
          );
        })}
      </View>
      <AppButton text={t('common.confirm')} disabled={!period} onPress={confirm} testID="shopCloseOpen_confirm" />
    </ModalBottomSheet>
  );
}

/**
 * In a period's row, the automatic margin pushes the hint to the right edge, and `flexWrap` lets
 * it move to a line of its own if the label leaves too little room. The hint takes no touches
 * itself.
 */
const styles = StyleSheet.create({
  sheet: {paddingTop: Space.S16, gap: Space.S16},
  heading: {flexDirection: 'row', gap: Space.S8},
  texts: {flex: 1},
  close: {margin: -Space.S16},
  periods: {gap: Space.S8},
  period: {...Frame, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingHorizontal: Space.S12},
  selected: {borderColor: Orange[600]},
  radio: {flexGrow: 1, flexShrink: 1, minHeight: 52},
  hint: {marginLeft: 'auto', paddingVertical: Space.S8, pointerEvents: 'none'},
});
