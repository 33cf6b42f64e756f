/** The account to sign in with during development; `npm start` prints it. */
export const demoMember = {
  email: 'lotte.peeters@example.com',
  password: 'Welcome-2024',
};
