// The form in which visitors refuse to be counted, as the analytics service draws it: into the element
// that the address names, in the browser's language. The refusal is a cookie of the service.
(() => {
  const query = new URL(document.currentScript.src).searchParams;
  const place = document.getElementById(query.get('divId'));
  const texts = {
    fr: [
      'Vous pouvez refuser que vos visites soient comptées. Elles ne nous aideront alors plus à améliorer le site.',
      'Mes visites sont comptées. Décochez la case pour refuser.',
      'Mes visites ne sont pas comptées. Cochez la case pour accepter.',
    ],
    nl: [
      'U kunt weigeren dat uw bezoeken worden geteld. Ze helpen ons dan niet meer om de site te verbeteren.',
      'Mijn bezoeken worden geteld. Vink het vakje uit om te weigeren.',
      'Mijn bezoeken worden niet geteld. Vink het vakje aan om te aanvaarden.',
    ],
  };
  const [intro, counted, refused] = texts[navigator.language.slice(0, 2)] ?? texts.fr;

  const box = document.createElement('input');
  box.type = 'checkbox';
  box.id = 'trackVisits';
  box.checked = !document.cookie.includes('matomo_ignore=');
  const label = document.createElement('label');
  label.htmlFor = box.id;
  const strong = label.appendChild(document.createElement('strong'));
  const write = () => (strong.textContent = ` ${box.checked ? counted : refused}`);
  write();
  box.addEventListener('change', () => {
    document.cookie = `matomo_ignore=1;path=/;max-age=${box.checked ? 0 : 63_072_000}`;
    write();
  });

  const lines = [document.createElement('p'), document.createElement('p')];
  if (query.get('showIntro') === '1') {
    lines[0].textContent = intro;
  }
  lines[1].append(box, label);
  place?.replaceChildren(...lines);
})();
