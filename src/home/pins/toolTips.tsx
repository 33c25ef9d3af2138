import {useEffect, useState} from 'react';
import {type DimensionValue, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useInterval} from '@/base/useInterval';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {t} from '@/i18n/i18n';
import {type HintName, useHint} from '@/shared/tutorials/Hint';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ToolTip} from '@/ui/ToolTip';
import {Space} from '@/ui/tokens';

import {trackToolTipImpression} from '../homeTracker';
import {columns} from '../iconGrid';

type Props = {
  /** Column of the pin in the row below the hint, counted from 0 on the left. */
  column: number;
};

type HintProps = Props & {
  /** The storage key that says that the hint was seen. */
  name: HintName;
  isDue?: boolean;
  onShow?: () => void;
  /** Hides the hint, but keeps its space, so that no pin moves. */
  isInvisible?: boolean;
  description: string;
};

/** A hint that points down to a pin. */
function PinHint({column, name, isDue, onShow, isInvisible, description}: HintProps) {
  const isShown = useHint(name, {isDue, onShow});
  if (!isShown) return null;
  // The tooltip grows towards the middle of the screen, since it is wider than a pin.
  const isOnLeft = column < columns / 2;
  const columnFromEdge = isOnLeft ? column : columns - 1 - column;
  const pinCentre: DimensionValue = `${((columnFromEdge + 0.5) / columns) * 100}%`;
  return (
    <View
      aria-hidden={isInvisible}
      style={[
        styles.row,
        isOnLeft ? {paddingLeft: pinCentre} : {paddingRight: pinCentre, alignItems: 'flex-end'},
        isInvisible && styles.invisible,
      ]}
    >
      <ToolTip
        visible
        description={description}
        triangle="bottom"
        triangleAlign={isOnLeft ? 'flex-start' : 'flex-end'}
        containerStyles={[styles.hint, isOnLeft ? {left: -Space.S16} : {right: -Space.S16}]}
      />
    </View>
  );
}

/** Points to the finances when a lender offers the shop a loan. */
export function FinanceToolTip({column}: Props) {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const isDue = useAppSelector(({coLending}) => {
    const {shouldShowQTCashLoan, shouldShowCorviBKCashLoan} = coLending.coLendingRepayment.shouldShowCashLoan ?? {};
    return Boolean(shouldShowQTCashLoan || shouldShowCorviBKCashLoan);
  });
  useEffect(() => {
    if (publicId) fireAndForget(dispatch(actionsCoLending.showCashLoanToolTipV2(publicId)));
  }, [dispatch, publicId]);
  return <PinHint column={column} name="pressServiceFeeButton" isDue={isDue} description={t('coLending.toolTip')} />;
}

/** Points to the sales report for five seconds. Phones may stop this count while the app is in the background. */
export function FirstTimeTooltip({column}: Props) {
  // 0 before `onShow` starts the count, and after its end.
  const [secondsLeft, setSecondsLeft] = useState(0);
  useInterval(() => setSecondsLeft(secondsLeft - 1), secondsLeft > 0 ? 1000 : null);
  const onShow = () => {
    setSecondsLeft(5);
    trackToolTipImpression();
  };
  return (
    <PinHint
      column={column}
      name="pressReportIcon"
      onShow={onShow}
      isInvisible={secondsLeft === 0}
      description={t('report.firstTimeToolTip')}
    />
  );
}

const styles = StyleSheet.create({
  row: {width: '100%', alignItems: 'flex-start'},
  invisible: {opacity: 0},
  hint: {position: 'relative', alignSelf: 'auto', maxWidth: 200},
});
