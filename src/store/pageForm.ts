import type {PayloadAction} from '@reduxjs/toolkit';

/** A field of a form: the user's input, and the error that is shown below it. */
export type Field<Value> = {value: Value; errorMessage?: string};

/** Returns a reducer that replaces the fields of a form that are in the payload. */
export const mergeFields =
  <Form extends object>() =>
  (form: Form, {payload}: PayloadAction<Partial<Form> | undefined>) => {
    Object.assign(form, payload);
  };
