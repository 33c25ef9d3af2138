import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

type Registration = {inProgress: boolean; success: boolean};

/** Progress of signing up for the sales report: by e-mail, and in the messenger (`registerZEL`). */
type State = {registerReport: Registration; registerZEL: Registration};

const initialState: State = {
  registerReport: {inProgress: false, success: false},
  registerZEL: {inProgress: false, success: false},
};

const slice = createSlice({
  name: 'verifyEmail',
  initialState,
  reducers: {
    setVerifyReportEmail({registerReport}, {payload}: PayloadAction<boolean>) {
      registerReport.inProgress = payload;
    },
    setVerifyReportEmailSuccess({registerReport}, {payload}: PayloadAction<boolean>) {
      registerReport.success = payload;
    },
    setVerifyReportZel({registerZEL}, {payload}: PayloadAction<boolean>) {
      registerZEL.inProgress = payload;
    },
    /** Unused. */
    setVerifyReportZelSuccess({registerZEL}, {payload}: PayloadAction<boolean>) {
      registerZEL.success = payload;
    },
  },
});

export const eventVerifyEmail = slice.actions;
export default slice.reducer;
