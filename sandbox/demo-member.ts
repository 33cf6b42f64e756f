/** Who to sign in as while developing: `npm start` prints it. */
export const demoMember = {
  email: 'lotte.peeters@example.com',
  password: 'Welcome-2024',
};
