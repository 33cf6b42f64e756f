// `ng serve` shows the sandbox under the site's own origin, as the built site does.
export default {
  '/sandbox': { target: `http://127.0.0.1:${process.env.SANDBOX_PORT ?? 4300}` },
};
