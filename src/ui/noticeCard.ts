import {Radius, Space} from './tokens';

/** The shape of all notices over the screens. */
export const noticeCard = {
  alignSelf: 'center',
  width: '100%',
  maxWidth: 600,
  marginTop: Space.S8,
  borderRadius: Radius.R8,
  boxShadow: '0 4px 16px #0000001F',
} as const;
