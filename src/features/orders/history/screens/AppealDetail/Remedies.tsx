import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import type {ComplainDetail} from '../../state/appealDetail';

import {AppealableStep} from './AppealableStep';
import {DATE_TIME} from './dateTime';
import {getStatusIcon} from './statusIcons';

/** A step of a complaint, such as a deduction, a coupon for the customer, or a rejected appeal. */
type Remedy = ComplainDetail['remedy'][number];

const Title = ({children}: {children: string}) => (
  <AppText fontSize="S16" color={Gray[700]}>
    {children}
  </AppText>
);

const Description = ({children}: {children: string}) => <AppText color={Gray[700]}>{children}</AppText>;

const RemedyDate = ({actionTime}: Pick<Remedy, 'actionTime'>) => (
  <AppText color={Gray[550]}>{formatDate(actionTime, DATE_TIME)}</AppText>
);

/** The texts of a step. Empty for a status that the app doesn't know. */
function RemedyTexts({remedy, isLatest, complain}: {remedy: Remedy; isLatest: boolean; complain: ComplainDetail}) {
  const value = remedy.amount ?? 0;
  const date = <RemedyDate actionTime={remedy.actionTime} />;
  switch (remedy.status) {
    case 'DEDUCT_REVENUE':
      return (
        <>
          <Title>{t('appeals.remedy.deductRevenue.title', {value})}</Title>
          {date}
        </>
      );
    case 'COMPENSATE_COUPON':
      return (
        <>
          <Title>{t('appeals.remedy.compensateCoupon.title')}</Title>
          {date}
        </>
      );
    case 'APPEALABLE':
      return (
        <>
          <Title>{t('appeals.remedy.appealable.title')}</Title>
          {date}
          <AppealableStep isLatest={isLatest} complain={complain} />
        </>
      );
    case 'APPEAL':
      return (
        <>
          <Title>{t('appeals.remedy.appeal.title')}</Title>
          {date}
          {isLatest && <Description>{t('appeals.remedy.appeal.description')}</Description>}
        </>
      );
    case 'APPEAL_PASS':
      return (
        <>
          <Title>{t('appeals.remedy.appealPass.title')}</Title>
          <Description>{t('appeals.remedy.appealPass.description', {value})}</Description>
          {date}
        </>
      );
    case 'APPEAL_PARTIAL_PASS':
      return (
        <>
          <Title>{t('appeals.remedy.appealPartialPass.title')}</Title>
          <Description>{t('appeals.remedy.appealPartialPass.description', {value})}</Description>
          {date}
        </>
      );
    case 'APPEAL_REJECT':
      return (
        <>
          <Title>{t('appeals.remedy.appealFail.title')}</Title>
          <Description>{t('appeals.remedy.appealFail.description', {deducted: value})}</Description>
          {date}
        </>
      );
    case 'APPEAL_EXPIRED':
      return (
        <>
          <Title>{t('appeals.remedy.appealExpired.title')}</Title>
          {date}
        </>
      );
    default:
      return null;
  }
}

type ContainerProps = {status: Remedy['status']; showIcon?: boolean; hideLine: boolean; children: ReactNode};

/** A step, with its icon or dot on the vertical line. */
const RemedyContainer = ({status, showIcon = false, hideLine, children}: ContainerProps) => (
  <View style={styles.step} testID={`remedy_${status}`}>
    <View style={styles.track}>
      {(showIcon && getStatusIcon(status)) || <View style={styles.dot} />}
      {!hideLine && <View style={styles.line} />}
    </View>
    <View style={[styles.texts, !hideLine && styles.gap]}>{children}</View>
  </View>
);

/** The steps of a complaint, with the latest first. */
export function Remedies({complain}: {complain: ComplainDetail}) {
  const {remedy: remedies = []} = complain;
  if (remedies.length === 0) return null;
  return (
    <View style={styles.block}>
      <AppText role="heading" fontWeight="Bold" fontSize="S16" style={styles.title}>
        {t('appeals.remedy.title')}
      </AppText>
      {remedies.map((remedy, index) => (
        <RemedyContainer
          key={remedy.status}
          status={remedy.status}
          showIcon={index === 0}
          hideLine={index === remedies.length - 1}
        >
          <RemedyTexts remedy={remedy} isLatest={index === 0} complain={complain} />
        </RemedyContainer>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: {padding: Space.S16},
  title: {marginBottom: Space.S12},
  step: {flexDirection: 'row', gap: Space.S12},
  track: {alignItems: 'center', width: 28},
  dot: {width: 12, height: 12, marginVertical: Space.S8, borderRadius: 6, backgroundColor: Gray[100]},
  line: {flex: 1, width: 2, backgroundColor: Gray[100]},
  texts: {flex: 1},
  gap: {paddingBottom: Space.S24},
});
