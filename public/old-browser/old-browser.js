// Says in an old browser, which cannot run the site, how to go on. Only such browsers fetch this: it is
// written in what they understand.
(function () {
  var FOLDER = '/old-browser/';
  // For a programme that does not answer
  var usual = {
    fr: {
      title: 'Votre navigateur est trop ancien pour ce site',
      text: 'Mettez-le à jour, ou ouvrez ce site dans un navigateur plus récent.',
    },
    nl: {
      title: 'Uw browser is te oud voor deze site',
      text: 'Werk hem bij, of open deze site in een recentere browser.',
    },
  };

  function read(address, use) {
    var request = new XMLHttpRequest();
    request.onreadystatechange = function () {
      if (request.readyState !== 4) return;
      var answer = null;
      try {
        if (request.status === 200) answer = request.responseText;
      } catch (error) {
        // Some refuse to tell of a lost connection.
      }
      use(answer);
    };
    try {
      request.open('GET', address, true);
      request.send();
    } catch (error) {
      use(null);
    }
  }

  function parse(text) {
    try {
      return JSON.parse(text);
    } catch (error) {
      return null;
    }
  }

  /** The programme that answers for this host, as the site itself chooses it. */
  function environmentOf(list) {
    for (var i = 0; list && i < list.length; i++) {
      if (list[i].hostname === location.hostname) return list[i];
    }
    return null;
  }

  function escaped(text) {
    var element = document.createElement('p');
    element.appendChild(document.createTextNode(text));
    return element.innerHTML;
  }

  /** Puts the words in their places: "{{title}}" is the programme's "ZELBO.old_browser.title". */
  function fill(template, language, definition) {
    var texts = (definition && definition.translations) || {};
    return template.replace(/\{\{\s*(\w+)\s*\}\}/g, function (_, name) {
      if (name === 'language') return language;
      return escaped(texts['ZELBO.old_browser.' + name] || usual[language][name] || '');
    });
  }

  function show(template, environment) {
    var languages = /^\/nl(\/|$)/.test(location.pathname) ? ['nl', 'fr'] : ['fr', 'nl'];
    var sections = [];
    var missing = languages.length;
    function add(index) {
      var language = languages[index];
      function place(answer) {
        sections[index] = fill(template, language, parse(answer));
        missing--;
        if (!missing) draw(sections.join(''));
      }
      var key = environment && environment.keys[language];
      if (!key) place(null);
      else {
        read(
          environment.apiUrl + '/' + language + '/' + key + '/program/get_angular_definition',
          place
        );
      }
    }
    add(0);
    add(1);
  }

  /** In place of the site, and without its styles: half understood, they would do harm. */
  function draw(content) {
    var styles = document.getElementsByTagName('link');
    for (var i = styles.length - 1; i >= 0; i--) {
      if (styles[i].rel === 'stylesheet') styles[i].parentNode.removeChild(styles[i]);
    }
    document.body.style.cssText = 'margin: 0; background: #faf7f1; text-align: center';
    document.body.innerHTML =
      '<img src="/touch-icon.png" alt="" width="160" height="160">' + content;
  }

  read(FOLDER + 'page.html', function (template) {
    read(FOLDER + 'environments.json', function (list) {
      show(template || '<h1>{{title}}</h1><p>{{text}}</p>', environmentOf(parse(list)));
    });
  });
})();
