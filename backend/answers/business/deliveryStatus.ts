import type {Business, DeliveryStatus, TimeSlot} from '../../world/businesses';

const DAY = 86_400_000;
const days = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** Returns the opening periods from yesterday until a week from now. */
function openings({deliveryHours, workingHours}: Business['businessInformation'], now: number) {
  const hours: TimeSlot[] = deliveryHours.length > 0 ? deliveryHours : workingHours;
  return [-1, 0, 1, 2, 3, 4, 5, 6, 7]
    .flatMap(offset => {
      const date = new Date(now);
      date.setDate(date.getDate() + offset);
      // Converts "09:30" to a timestamp on this day.
      const at = (time: string) => date.setHours(Number(time.slice(0, 2)), Number(time.slice(3)), 0, 0);
      return hours
        .filter(({day}) => day === days[date.getDay()])
        .map(({from, to}) => ({from: at(from), to: at(to) > at(from) ? at(to) : at(to) + DAY}));
    })
    .sort((one, other) => one.from - other.from);
}

/** Returns when the next opening hours begin. Null: the shop has none. */
export const nextOpening = (business: Business, now: number) =>
  openings(business.businessInformation, now).find(({from}) => from > now)?.from ?? null;

/** True in opening hours. They include the minute in which they end, since "23:59" stands for midnight. */
const isInHours = (business: Business, now: number) =>
  openings(business.businessInformation, now).some(({from, to}) => from <= now && now < to + 60_000);

function isOnHoliday(
  {temporaryCloseStartDate: from, temporaryCloseEndDate: to}: Business['businessInformation'],
  now: number,
) {
  return !!from && from > 0 && from <= now && (!to || to < 0 || now <= to);
}

/** Returns the status: forced by staff, or else from holidays and opening hours. */
export function statusNow(business: Business, now: number): DeliveryStatus {
  const {deliveryStatus: held, businessInformation, businessSetting} = business;
  const isForced = held.forceOpen || held.forceClose;
  if (isForced && (held.forceStatusEndAt === null || held.forceStatusEndAt > now)) {
    return held;
  }
  const isOpen =
    // An expired forced status doesn't count, not even a closing.
    (isForced || held.allowedToPlaceOrder) &&
    !isOnHoliday(businessInformation, now) &&
    (!businessSetting.autoOpenCloseDelivery || isInHours(business, now)) &&
    !businessInformation.deliveryDisallowed;
  return {forceOpen: false, forceClose: false, allowedToPlaceOrder: isOpen, forceStatusEndAt: null};
}
