/** Where the device keeps the address to open after the next sign-in, and for how long (10 minutes). */
export const RedirAfterLogin = { Key: 'redirectAfterLogin', Expiry: 600_000 } as const;
