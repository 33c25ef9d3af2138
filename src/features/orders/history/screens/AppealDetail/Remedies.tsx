/*
 * Draws the history of a complaint as a vertical timeline. `Remedies` walks the list and tells
 * each container, by position, whether to show an icon and a connecting line. Inside it,
 * `RemedyTexts` picks the wording from the status and adds what a particular step needs, such as
 * the appeal controls. The order of the list is taken as given: index 0 counts as the latest step.
 */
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

/**
 * Uses the same date format as the times in the complaint's summary.
 */
const RemedyDate = ({actionTime}: Pick<Remedy, 'actionTime'>) => (
  <AppText color={Gray[550]}>{formatDate(actionTime, DATE_TIME)}</AppText>
);

/** Returns undefined for a status that the app doesn't know. */
function getTitle({status, amount}: Remedy): string | undefined {
  // A status needs a case here to show up as text, because `RemedyTexts` draws nothing without a
  // title.
  switch (status) {
    case 'DEDUCT_REVENUE':
      // A missing amount is shown as 0, so the placeholder is still filled.
      return t('appeals.remedy.deductRevenue.title', {value: amount ?? 0});
    case 'COMPENSATE_COUPON':
      return t('appeals.remedy.compensateCoupon.title');
    case 'APPEALABLE':
      return t('appeals.remedy.appealable.title');
    case 'APPEAL':
      return t('appeals.remedy.appeal.title');
    case 'APPEAL_PASS':
      return t('appeals.remedy.appealPass.title');
    case 'APPEAL_PARTIAL_PASS':
      return t('appeals.remedy.appealPartialPass.title');
    case 'APPEAL_REJECT':
      // The status says REJECT but the translation keys say `appealFail`; the description below
      // uses the same pair.
      return t('appeals.remedy.appealFail.title');
    case 'APPEAL_EXPIRED':
      return t('appeals.remedy.appealExpired.title');
    default:
      return undefined;
  }
}

/** Returns what an appeal has changed. Undefined for steps that don't decide about an appeal. */
function getDecision({status, amount}: Remedy): string | undefined {
  // For the two passing results this fills `value`; for a rejection the same amount fills
  // `deducted`.
  const value = amount ?? 0;
  switch (status) {
    case 'APPEAL_PASS':
      return t('appeals.remedy.appealPass.description', {value});
    case 'APPEAL_PARTIAL_PASS':
      return t('appeals.remedy.appealPartialPass.description', {value});
    case 'APPEAL_REJECT':
      // The placeholder has another name in this text, so passing `value` would leave it unfilled.
      return t('appeals.remedy.appealFail.description', {deducted: value});
    default:
      return undefined;
  }
}

/** The texts of a step. Empty for a status that the app doesn't know. */
function RemedyTexts({remedy, isLatest, complain}: {remedy: Remedy; isLatest: boolean; complain: ComplainDetail}) {
  const title = getTitle(remedy);
  const decision = getDecision(remedy);
  // Hides the whole text part, including the date. The container around it is still drawn, so an
  // unknown status leaves a dot on the line.
  if (title === undefined) return null;
  return (
    <>
      <Title>{title}</Title>
      {decision !== undefined && <Description>{decision}</Description>}
      <RemedyDate actionTime={remedy.actionTime} />
      {remedy.status === 'APPEALABLE' && <AppealableStep isLatest={isLatest} complain={complain} />}
      {remedy.status === 'APPEAL' && isLatest && <Description>{t('appeals.remedy.appeal.description')}</Description>}
    </>
  );
}

/**
 * `showIcon` asks for an icon but doesn't promise one: a latest step such as DEDUCT_REVENUE has
 * none in the icon map and falls back to the dot. `hideLine` also drops the bottom padding, since
 * no step follows.
 */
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
  // A complaint without steps gives an empty list, and then the heading is left out as well. With
  // three steps, index 0 gets the icon and counts as latest, index 1 gets a dot, and index 2 gets
  // a dot without a line below.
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

/**
 * The track is 28 wide, as wide as the largest icon, so that icons, dots and lines share one
 * centre. The space between steps is padding inside `texts` rather than a margin, which lets the
 * line stretch through it to the next step.
 */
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
