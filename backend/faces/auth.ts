/*
 * Signs people in by password or one-time code, and finds the user behind an access token on later
 * requests. Both logins end in sessions.open, whose result is the response. A code passes from the
 * request route to the login route through the shared codes map, under the normalised phone
 * number.
 */
import {randomInt} from 'node:crypto';
import {Refusal, type WorldContract} from '../answers/types';
import {type Call, text} from '../server/call';
import type {Sessions} from '../server/sessions';
import type {World} from '../world/world';

/** The latest one-time code for each phone number. The backend's page shows the codes. */
export type SentCodes = Map<string, string>;

/** "+66 81-234-5678" → "0812345678". */
const digits = (phone: string) => phone.replace(/\D/g, '').replace(/^66/, '0');

export function authRoutes(
  world: WorldContract,
  sessions: Sessions,
  codes: SentCodes,
  forgetDevice: (token: string) => void,
) {
  // Both sides are normalised, so "+66 81-234-5678" finds an account stored as "0812345678".
  const byPhone = (phone: string) => world.users.find(user => digits(user.phoneNumber) === digits(phone));

  return {
    'POST auth/login': ({body}: Call) => {
      const email = text(body.email).trim().toLowerCase();
      const user = world.users.find(candidate => candidate.email.toLowerCase() === email);
      // An unknown address and a wrong password get the same answer.
      if (!user || user.password !== body.password) {
        throw new Refusal(401, 'Email or password is incorrect');
      }
      return sessions.open(user.id);
    },

    'POST auth/request-login-otp': ({body}: Call) => {
      const phone = text(body.phoneNumber);
      if (!byPhone(phone)) {
        // The login screen recognises an unknown number by this text.
        throw new Refusal(400, 'Bad Request');
      }
      // The upper bound is exclusive, so codes run from 100000 to 999999 and have six digits
      // without padding. A new request overwrites the earlier code.
      codes.set(digits(phone), String(randomInt(100_000, 1_000_000)));
      return {success: true};
    },

    'POST auth/login-by-phone': ({body}: Call) => {
      const phone = text(body.phoneNumber);
      const user = byPhone(phone);
      // The check with has is needed: without a requested code, get returns undefined, which would
      // equal an otp missing from the body.
      if (!user || !codes.has(digits(phone)) || codes.get(digits(phone)) !== body.otp) {
        throw new Refusal(401, 'The code is incorrect');
      }
      // Each code works for one login only.
      codes.delete(digits(phone));
      return sessions.open(user.id);
    },

    'POST auth/refresh-token': ({body}: Call) => {
      const tokens = sessions.refresh(text(body.refreshToken));
      if (!tokens) {
        throw new Refusal(401, 'The session has ended');
      }
      return tokens;
    },

    'POST auth/logout': ({body}: Call) => {
      sessions.close(text(body.refreshToken));
      forgetDevice(text(body.firebaseToken));
      return {success: true};
    },

    'POST user/reset-password': ({body}: Call) => {
      // A bad address is reported in a normal response with success set to false, not as a
      // Refusal.
      const email = text(body.email);
      return email.includes('@') ? {success: true} : {success: false, message: `"${email}" is not an e-mail address`};
    },
  };
}

/**
 * Returns the token from "Bearer abc", in any letter case of the scheme. A missing or different
 * header gives an empty string.
 */
export function bearer(authorization: string | undefined) {
  return authorization?.match(/^Bearer (.+)$/i)?.[1] ?? '';
}

/**
 * Looks the user up in the world at each call, so a session whose user is gone, for example after
 * a reset, also gets the 401.
 */
export function signedIn(world: World, sessions: Sessions, accessToken: string): World['users'][number] {
  const userId = sessions.userOf(accessToken);
  const user = world.users.find(candidate => candidate.id === userId);
  if (!user) {
    throw new Refusal(401, '401 Unauthorized');
  }
  return user;
}
