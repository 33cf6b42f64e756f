/** Storage key and lifetime (10 minutes) of the URL to open after a sign-in */
export const RedirAfterLogin = { Key: 'redirectAfterLogin', Expiry: 600_000 } as const;
