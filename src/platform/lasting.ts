/** Whether a sign-in outlives the app. */
export const isLasting: boolean = true;
