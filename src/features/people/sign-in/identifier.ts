import {isPhoneNumberValid} from '@/base/phone';
import {isEmailValid} from '@/base/validators';

// Users sign in with an identifier: a phone number or an email address.

/** Matches a character that phone numbers don't have. */
export const NOT_NUMBER_REGEX = /[^0-9+\-\s()]/;

/** True if the input may become a phone number. Also true for an empty input. */
export const isPhoneLike = (identifier: string) => !NOT_NUMBER_REGEX.test(identifier);

/** True for an email address, which needs a password. A phone number gets a one-time code instead. */
export const hasAtSign = (identifier: string) => identifier.indexOf('@') > 0;

export const isIdentifierValid = async (identifier: string) =>
  hasAtSign(identifier) ? isEmailValid(identifier) : isPhoneNumberValid(identifier);
