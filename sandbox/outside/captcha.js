// The captcha as the site meets it: an invisible widget that hands out a token, and shows a challenge
// when it has doubts. Loaded with `?onload=NAME&render=explicit`.
(() => {
  // Read while the script runs, because `document.currentScript` is null in later callbacks. It is
  // also the base for the addresses of the token and the challenge.
  const loader = new URL(document.currentScript.src);
  const TOKEN_LIFETIME = 2 * 60 * 1000;
  // A widget's id is its index here, so entries must not be removed or reordered.
  const widgets = [];

  // Without an id, the first widget is meant.
  const find = (id = 0) => {
    if (!widgets[id]) {
      throw new Error('No reCAPTCHA clients exist.');
    }
    return widgets[id];
  };

  // Both ways to a token end here: the direct answer and the solved challenge. The timer's handle
  // stays on the widget so that `execute` and `reset` can stop it.
  const finish = (widget, token) => {
    widget.token = token;
    widget.expiry = setTimeout(() => {
      widget.token = '';
      widget.config['expired-callback']?.();
    }, TOKEN_LIFETIME);
    widget.config.callback?.(token);
  };

  /** The provider's page, in a frame two levels below the element that it shows and hides. */
  const challenge = (widget) => {
    const container = document.createElement('div');
    const frame = document.createElement('iframe');
    container.append(document.createElement('div'), document.createElement('div'));
    container.style.cssText =
      'position:fixed;inset:0;z-index:2000000000;display:grid;place-items:center;background:rgb(23 48 43 / 45%);opacity:1;visibility:visible';
    frame.title = 'Captcha';
    frame.src = new URL('recaptcha/api2/bframe', loader).href;
    frame.style.cssText =
      'width:min(22rem,92vw);height:20rem;border:0;border-radius:1rem;background:#fff';
    container.lastChild.append(frame);
    document.body.append(container);

    // Hides the container but leaves it in the page; the window's listeners do go, or they would
    // pile up with each challenge.
    const close = () => {
      container.style.opacity = '0';
      container.style.visibility = 'hidden';
      removeEventListener('message', receive);
      removeEventListener('keydown', escape);
    };
    const receive = ({ source, data }) => {
      // Other windows can post messages too, so the sender must be this very frame and the token a
      // string.
      if (source === frame.contentWindow && typeof data?.token === 'string') {
        finish(widget, data.token);
        close();
      }
    };
    const escape = ({ key }) => key === 'Escape' && close();
    addEventListener('message', receive);
    addEventListener('keydown', escape);
    container.addEventListener('click', close);
  };

  window.grecaptcha = {
    ready: (callback) => setTimeout(callback),
    render: (element, config) => {
      const host = typeof element === 'string' ? document.getElementById(element) : element;
      if (widgets.some((widget) => widget.host === host)) {
        throw new Error('reCAPTCHA has already been rendered in this element');
      }
      // `push` returns the new length, so the first widget gets id 0.
      return widgets.push({ host, config, token: '' }) - 1;
    },
    execute: async (id) => {
      const widget = find(id);
      // Otherwise the timer of an earlier token would wipe the new one before its two minutes are
      // over.
      clearTimeout(widget.expiry);
      try {
        const answer = await fetch(new URL('captcha/token', loader), { method: 'POST' });
        const { token } = await answer.json();
        if (token) {
          finish(widget, token);
        } else {
          challenge(widget);
        }
      } catch {
        widget.config['error-callback']?.();
      }
    },
    getResponse: (id) => find(id).token,
    reset: (id) => {
      const widget = find(id);
      clearTimeout(widget.expiry);
      widget.token = '';
    },
  };

  // Comes last, because the named function may use `grecaptcha` at once. Without `onload` nothing
  // is called.
  window[loader.searchParams.get('onload')]?.();
})();
