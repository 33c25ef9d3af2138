/** An opening and a closing time, as "HH:mm". */
export type Period = {from: string; to: string};

export const DEFAULT_PERIOD: Period = {from: '09:00', to: '17:00'};

export const ALL_DAY: Period = {from: '00:00', to: '23:59'};

type Times = {from?: string | null; to?: string | null};

export const isAllDay = ({from, to}: Times) => from === ALL_DAY.from && to === ALL_DAY.to;
