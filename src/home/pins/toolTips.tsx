import {type ComponentProps, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useFixTooltipOverflowEnabled} from '@/config/flags';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {t} from '@/i18n/i18n';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ToolTip} from '@/ui/ToolTip';
import {Space} from '@/ui/tokens';
import {useIsInFront} from '@/ui/useIsInFront';

import {trackToolTipImpression} from '../homeTracker';

const SHOWN_FOR = 5000;

type Props = {
  /** The pin is the last of its row: there is no room on its right. */
  isAtEdge: boolean;
};

/** Points at the middle of a pin. It moves only while somebody can see it: browsers redraw the page for each step. */
const PinToolTip = ({isAtEdge, ...rest}: Props & ComponentProps<typeof ToolTip>) => (
  <View pointerEvents="none" style={[styles.place, isAtEdge ? styles.onTheLeft : styles.onTheRight]}>
    <ToolTip
      animate={useIsInFront()}
      containerStyles={{alignSelf: isAtEdge ? 'flex-end' : 'flex-start'}}
      triangle="bottom"
      triangleAlign={isAtEdge ? 'flex-end' : 'flex-start'}
      {...rest}
    />
  </View>
);

/** Tells of the lenders' offers until somebody has looked at the finances. */
export function FinanceToolTip({isAtEdge}: Props) {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const isVisible = useAppSelector(({storage, coLending}) => {
    const {shouldShowQTCashLoan, shouldShowCorviBKCashLoan} = coLending.coLendingRepayment.shouldShowCashLoan ?? {};
    return !storage.pressServiceFeeButton && Boolean(shouldShowQTCashLoan || shouldShowCorviBKCashLoan);
  });
  useEffect(() => {
    if (publicId) void execPromise(dispatch(actionsCoLending.showCashLoanToolTipV2(publicId)));
  }, [dispatch, publicId]);
  return <PinToolTip isAtEdge={isAtEdge} visible={isVisible} description={t('coLending.toolTip')} />;
}

/** Points out the sales report for some seconds, until somebody has opened it. */
export function FirstTimeTooltip({isAtEdge}: Props) {
  const isDone = useAppSelector(({storage}) => storage.pressReportIcon);
  const isFixed = useFixTooltipOverflowEnabled();
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isDone) trackToolTipImpression();
  }, [isDone]);
  useEffect(() => {
    const end = setTimeout(() => setOver(true), SHOWN_FOR);
    return () => clearTimeout(end);
  }, []);
  return (
    <PinToolTip
      isAtEdge={isAtEdge}
      visible={!isDone && !isOver}
      description={t('report.firstTimeToolTip')}
      allowFontScaling={!isFixed}
    />
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', bottom: '100%', width: 180, height: 48},
  // The pointer stands 16 from the bubble's end.
  onTheRight: {left: '50%', marginLeft: -Space.S16},
  onTheLeft: {right: '50%', marginRight: -Space.S16},
});
