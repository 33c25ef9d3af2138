import type {PayloadAction} from '@reduxjs/toolkit';

/** What was entered or chosen, and the message under the field after a failed check. */
export type Field<Value> = {value: Value; errorMessage?: string};

/** Lays the given fields over the form, each replaced whole; without a payload nothing changes. */
export const mergeFields =
  <Form extends object>() =>
  (form: Form, {payload}: PayloadAction<Partial<Form> | undefined>) => {
    Object.assign(form, payload);
  };
