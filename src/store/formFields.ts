import type {PayloadAction} from '@reduxjs/toolkit';

/** `errorMessage`: shown below the field. */
export type Field<Value> = {value: Value; errorMessage?: string};

/** Replaces the fields of a form that the payload contains. */
export const mergeFields =
  <Form extends object>() =>
  (form: Form, {payload}: PayloadAction<Partial<Form> | undefined>) => {
    Object.assign(form, payload);
  };
