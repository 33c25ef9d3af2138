import {isPhoneNumberValid} from '@/base/phone';
import {isEmailValid} from '@/base/validators';

/** What no phone number holds. */
export const NOT_NUMBER_REGEX = /[^0-9+\-\s()]/;

/** Whether it may become a phone number; nothing typed yet counts too. */
export const isPhoneLike = (identifier: string) => !NOT_NUMBER_REGEX.test(identifier);

/** Whether it goes the way of the e-mail addresses, with a password. */
export const hasAtSign = (identifier: string) => identifier.indexOf('@') > 0;

export const isIdentifierValid = async (identifier: string) =>
  hasAtSign(identifier) ? isEmailValid(identifier) : isPhoneNumberValid(identifier);
