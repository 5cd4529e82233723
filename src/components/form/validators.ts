import { t } from '../../core/i18n';
import type { Validator } from '../../core/Lib/values';

/** A rule for a form field. All rules except `required` accept an empty field. */
export type Rule = Validator<unknown>;

const isLeftEmpty = (value: unknown) => value === '' || value === undefined || value === null || value === false;

const unless = (isGood: (value: unknown) => boolean, error: () => string): Rule => {
  return (value) => (isLeftEmpty(value) || isGood(value) ? undefined : error());
};
const matching = (pattern: RegExp, error: () => string) => unless((value) => pattern.test(String(value)), error);

const lengthOf = (value: unknown) => (typeof value === 'string' || Array.isArray(value) ? value.length : undefined);

const notANumber = () => t('validation.number');
const notAPhoneNumber = () => t('validation.phoneNumber');

export const required: Rule = (value) => (isLeftEmpty(value) ? t('validation.required') : undefined);

export const minLength = (count: number) =>
  unless(
    (value) => (lengthOf(value) ?? count) >= count,
    () => t('validation.min', { count }),
  );
export const maxLength = (count: number) =>
  unless(
    (value) => (lengthOf(value) ?? count) <= count,
    () => t('validation.max', { count }),
  );

/** The service refuses shorter names and passwords. */
export const nameRules = [required, minLength(2)];
export const passwordRules = [required, minLength(6)];

/** Refuses an amount that changes nothing, such as "0.00". */
export const notZero = unless(
  (value) => Number(value) !== 0,
  () => t('label.enterAmount'),
);

/** Accepts a text that is not a number, since another rule reports that, and the number 0, which means "not filled in". */
export const minValue = (min: number) =>
  unless(
    (value) => !value || !(Number(value) < min),
    () => t('validation.minValue', { min }),
  );
export const maxValue = (max: number) =>
  unless(
    (value) => !value || !(Number(value) > max),
    () => t('validation.maxValue', { max }),
  );

/** The single digit 0 stands for a customer without a phone. */
export const phoneNumber = matching(/^(0|[1-9]\d{9})$/, notAPhoneNumber);
export const mobileNumber = matching(/^\d{10}$/, notAPhoneNumber);

export const currencyNumber = matching(/^\d+(\.\d+)?$/, notANumber);
export const currencyWithSignNumber = matching(/^-?\d+(\.\d{1,2})?$/, notANumber);
export const integerNumber = matching(/^\d+$/, notANumber);
/** Also ".5", but not "5.". */
export const numberOnly = matching(/^(\d*\.)?\d+$/, notANumber);

export const email = matching(/^[\w.-]+@[\w.-]+\.[a-z]{2,5}$/i, () => t('validation.email'));
export const validateUrl = matching(/^(https?:\/\/)?(www\.)?[a-z\d.-]+\.[a-z]{2,5}(\/\S*)?$/i, () => t('validation.pleaseEnterValidUrl'));
