import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';

const HALF_HOUR = 30 * 60_000;

const DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

const timeOn = (date: Date, time: string) => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate(), hours, minutes);
};

/** When the shop's current opening hours end, or its next ones of today. */
export function getCloseTime({businessInformation}: Business, now = new Date()): Date | undefined {
  const {deliveryHours, workingHours} = businessInformation;
  const slots = deliveryHours?.length ? deliveryHours : (workingHours ?? []);
  return slots
    .filter(slot => slot?.day === DAYS[now.getDay()])
    .map(slot => timeOn(now, slot?.to ?? ''))
    .filter(end => end > now)
    .sort((a, b) => a.getTime() - b.getTime())[0];
}

/** The half hours at which the shop can open again before it closes for the day; never sooner than in a minute. */
export function getReopeningTimes(closeTime: Date, now = new Date()): Date[] {
  const hour = dateLib(now).startOf('hour').valueOf();
  const minute = now.getMinutes();
  const first = hour + (minute > 0 && minute < 30 ? HALF_HOUR : 2 * HALF_HOUR);
  const count = Math.max(0, Math.floor((closeTime.getTime() - first) / HALF_HOUR) + 1);
  return Array.from({length: count}, (_, index) => new Date(first + index * HALF_HOUR));
}
