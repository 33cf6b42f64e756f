interface StaticPage {
  readonly title: string;
  readonly subtitle: string;
  readonly content: string;
}

/** The programme's own pages, by the id under which its back office keeps them. */
export const staticPages: Record<number, Record<'fr' | 'nl', StaticPage>> = {
  1: {
    fr: {
      title: 'Mentions légales',
      subtitle: 'Qui se trouve derrière ce site',
      content: `
<h2>Éditeur</h2>
<p>Le Club Odalie est proposé par Odalie Assurances SA, avenue des Tilleuls 14, 1000 Bruxelles, à ses clients et par l’intermédiaire de leurs courtiers.</p>
<p>Numéro d’entreprise&nbsp;: 0400.000.000 – RPM Bruxelles.</p>
<h2>Nous joindre</h2>
<p>Par e-mail à <a href="mailto:club@odalie.example">club@odalie.example</a> ou avec le <a href="/fr/contact">formulaire de contact</a>.</p>
<h2>Contenu du site</h2>
<p>Les textes et les illustrations appartiennent à Odalie ou à ses partenaires. Vous pouvez les consulter et les imprimer pour votre usage personnel.</p>
<p>Nous vérifions les offres avec soin. Si une offre n’est pas honorée, écrivez-nous&nbsp;: nous réglons la question avec le partenaire.</p>`,
    },
    nl: {
      title: 'Wettelijke informatie',
      subtitle: 'Wie achter deze site staat',
      content: `
<h2>Uitgever</h2>
<p>Club Odalie wordt aangeboden door Odalie Verzekeringen NV, Lindenlaan 14, 1000 Brussel, aan haar klanten en via hun makelaars.</p>
<p>Ondernemingsnummer: 0400.000.000 – RPR Brussel.</p>
<h2>Ons bereiken</h2>
<p>Per e-mail op <a href="mailto:club@odalie.example">club@odalie.example</a> of met het <a href="/nl/contact">contactformulier</a>.</p>
<h2>Inhoud van de site</h2>
<p>De teksten en illustraties behoren toe aan Odalie of aan haar partners. U mag ze voor eigen gebruik bekijken en afdrukken.</p>
<p>We kijken elke aanbieding zorgvuldig na. Wordt een aanbieding niet nageleefd? Schrijf ons: wij lossen het op met de partner.</p>`,
    },
  },
  2: {
    fr: {
      title: 'Conditions du club',
      subtitle: 'En vigueur depuis le 1er janvier 2026',
      content: `
<h2>1. Qui peut participer&nbsp;?</h2>
<p>Toute personne qui habite en Belgique et qui a souscrit une assurance auprès d’Odalie par l’intermédiaire d’un courtier. La participation est gratuite.</p>
<h2>2. Votre carte</h2>
<p>Elle est personnelle et valable deux ans. Votre courtier vous en donne une nouvelle avant l’échéance.</p>
<table>
<thead><tr><th>Carte</th><th>Pour qui</th><th>Avantages</th></tr></thead>
<tbody>
<tr><td>Basic</td><td>Dès une assurance</td><td>Toutes les offres des partenaires</td></tr>
<tr><td>Diamond</td><td>Dès trois assurances</td><td>Les mêmes, et les offres réservées</td></tr>
</tbody>
</table>
<h2>3. Utiliser une offre</h2>
<ul>
<li>Les conditions de chaque offre se trouvent sur sa page.</li>
<li>Un code personnel ne sert qu’une fois et ne se revend pas.</li>
<li>Les offres ne se cumulent pas avec d’autres réductions, sauf mention contraire.</li>
</ul>
<h2>4. Quitter le club</h2>
<p>Quand vous le souhaitez, avec le <a href="/fr/contact">formulaire de contact</a>. Votre participation se termine aussi avec votre dernier contrat.</p>`,
    },
    nl: {
      title: 'Voorwaarden van de club',
      subtitle: 'Van kracht sinds 1 januari 2026',
      content: `
<h2>1. Wie kan deelnemen?</h2>
<p>Iedereen die in België woont en via een makelaar een verzekering bij Odalie heeft. Deelnemen is gratis.</p>
<h2>2. Uw kaart</h2>
<p>De kaart is persoonlijk en twee jaar geldig. Uw makelaar bezorgt u een nieuwe voor ze vervalt.</p>
<table>
<thead><tr><th>Kaart</th><th>Voor wie</th><th>Voordelen</th></tr></thead>
<tbody>
<tr><td>Basic</td><td>Vanaf één verzekering</td><td>Alle aanbiedingen van de partners</td></tr>
<tr><td>Diamond</td><td>Vanaf drie verzekeringen</td><td>Dezelfde, plus de exclusieve aanbiedingen</td></tr>
</tbody>
</table>
<h2>3. Een aanbieding gebruiken</h2>
<ul>
<li>De voorwaarden van elke aanbieding staan op haar pagina.</li>
<li>Een persoonlijke code werkt één keer en mag niet worden doorverkocht.</li>
<li>Aanbiedingen zijn niet te combineren met andere kortingen, tenzij anders vermeld.</li>
</ul>
<h2>4. De club verlaten</h2>
<p>Wanneer u wilt, met het <a href="/nl/contact">contactformulier</a>. Uw deelname eindigt ook samen met uw laatste contract.</p>`,
    },
  },
  3: {
    fr: {
      title: 'Contrat type',
      subtitle: 'Vos achats dans la boutique du club',
      content: `
<h2>Commande</h2>
<p>Votre commande est ferme dès que le paiement est accepté. Nous vous envoyons aussitôt une confirmation par e-mail.</p>
<h2>Livraison</h2>
<p>Les billets électroniques et les bons arrivent dans votre compte dans l’heure. Les cartes cadeaux partent par la poste sous deux jours ouvrables.</p>
<h2>Rétractation</h2>
<p>Vous avez 14 jours pour changer d’avis, sauf pour les billets datés et les bons déjà affichés.</p>`,
    },
    nl: {
      title: 'Standaardcontract',
      subtitle: 'Uw aankopen in de winkel van de club',
      content: `
<h2>Bestelling</h2>
<p>Uw bestelling is definitief zodra de betaling aanvaard is. U krijgt meteen een bevestiging per e-mail.</p>
<h2>Levering</h2>
<p>Elektronische tickets en bonnen staan binnen het uur in uw account. Cadeaukaarten vertrekken binnen twee werkdagen met de post.</p>
<h2>Herroeping</h2>
<p>U hebt 14 dagen bedenktijd, behalve voor tickets met een datum en bonnen die u al hebt bekeken.</p>`,
    },
  },
  4: {
    fr: {
      title: 'Le Club Odalie, c’est quoi&nbsp;?',
      subtitle: 'Un merci pour votre confiance',
      content: `
<p>Vous êtes assuré chez Odalie par votre courtier&nbsp;? Alors vous faites partie du club. Vous y trouvez des réductions toute l’année, près de chez vous et en ligne.</p>
<h2>Comment ça marche</h2>
<ol>
<li>Activez la carte que votre courtier vous a envoyée.</li>
<li>Choisissez une offre&nbsp;: un code, un bon à imprimer ou votre carte suffit.</li>
<li>Profitez-en, et retrouvez ce que vous avez économisé dans votre compte.</li>
</ol>
<h2>Et votre courtier&nbsp;?</h2>
<p>Il reste votre premier contact, pour vos assurances comme pour votre carte. Ses coordonnées se trouvent en haut de chaque page.</p>`,
    },
    nl: {
      title: 'Wat is Club Odalie?',
      subtitle: 'Een dankjewel voor uw vertrouwen',
      content: `
<p>Bent u via uw makelaar bij Odalie verzekerd? Dan hoort u bij de club. U krijgt er het hele jaar korting, dicht bij huis en online.</p>
<h2>Zo werkt het</h2>
<ol>
<li>Activeer de kaart die uw makelaar u stuurde.</li>
<li>Kies een aanbieding: een code, een bon of gewoon uw kaart volstaat.</li>
<li>Geniet ervan, en zie in uw account wat u al bespaarde.</li>
</ol>
<h2>En uw makelaar?</h2>
<p>Die blijft uw eerste aanspreekpunt, voor uw verzekeringen en voor uw kaart. Zijn gegevens staan boven aan elke pagina.</p>`,
    },
  },
  5: {
    fr: {
      title: 'Cookies',
      subtitle: 'Ce que nous gardons, et pourquoi',
      content: `
<p>Un cookie est un petit fichier que ce site pose sur votre appareil. Certains sont indispensables&nbsp;; pour tous les autres, c’est vous qui décidez.</p>
<table>
<thead><tr><th>Catégorie</th><th>À quoi elle sert</th><th>Durée</th></tr></thead>
<tbody>
<tr><td>Bon fonctionnement</td><td>Vous reconnaître pendant votre visite, garder votre panier</td><td>Votre visite</td></tr>
<tr><td>Avantages sur mesure</td><td>Vous rappeler les offres déjà vues</td><td>13 mois</td></tr>
<tr><td>Amélioration des pages</td><td>Voir où une page n’est pas claire</td><td>12 mois</td></tr>
<tr><td>Vidéos et réseaux sociaux</td><td>Afficher les contenus de nos partenaires</td><td>6 mois</td></tr>
</tbody>
</table>
<p>Vous changez d’avis&nbsp;? Ouvrez «&nbsp;Mes préférences&nbsp;» au bas de chaque page.</p>`,
    },
    nl: {
      title: 'Cookies',
      subtitle: 'Wat we bewaren, en waarom',
      content: `
<p>Een cookie is een klein bestand dat deze site op uw toestel zet. Sommige zijn onmisbaar; over alle andere beslist u zelf.</p>
<table>
<thead><tr><th>Categorie</th><th>Waarvoor</th><th>Hoelang</th></tr></thead>
<tbody>
<tr><td>Goede werking</td><td>U herkennen tijdens uw bezoek, uw winkelmandje bewaren</td><td>Uw bezoek</td></tr>
<tr><td>Voordelen op uw maat</td><td>U aanbiedingen tonen die u al bekeek</td><td>13 maanden</td></tr>
<tr><td>Betere pagina’s</td><td>Zien waar een pagina niet duidelijk is</td><td>12 maanden</td></tr>
<tr><td>Video’s en sociale media</td><td>De inhoud van onze partners tonen</td><td>6 maanden</td></tr>
</tbody>
</table>
<p>Van gedachten veranderd? Open ‘Mijn voorkeuren’ onder aan elke pagina.</p>`,
    },
  },
  8: {
    fr: {
      title: 'Questions fréquentes',
      subtitle: 'Les réponses les plus demandées',
      content: `
<h2>Ma carte</h2>
<h3>Où se trouve mon numéro de carte&nbsp;?</h3>
<p>Au dos de la carte, sous le code-barres. Il compte 16 chiffres.</p>
<h3>J’ai perdu ma carte. Que faire&nbsp;?</h3>
<p><a href="/fr/ask-card">Demandez une nouvelle carte</a>. L’ancienne est bloquée aussitôt.</p>
<h2>Les offres</h2>
<h3>Mon code ne fonctionne pas.</h3>
<p>Vérifiez sa date de fin et le montant minimum. Le code est encore refusé&nbsp;? <a href="/fr/contact">Écrivez-nous</a> avec le nom du magasin.</p>
<h3>Puis-je offrir une réduction à un proche&nbsp;?</h3>
<p>Les billets et les cartes cadeaux de la boutique, oui. Les codes personnels restent pour vous.</p>
<h2>Mon compte</h2>
<h3>Je change d’adresse e-mail.</h3>
<p>Ouvrez «&nbsp;Mes informations&nbsp;» dans votre compte. Nous demandons votre mot de passe avant de les modifier.</p>`,
    },
    nl: {
      title: 'Veelgestelde vragen',
      subtitle: 'De antwoorden die leden het vaakst zoeken',
      content: `
<h2>Mijn kaart</h2>
<h3>Waar vind ik mijn kaartnummer?</h3>
<p>Op de achterkant van de kaart, onder de streepjescode. Het telt 16 cijfers.</p>
<h3>Ik ben mijn kaart kwijt. Wat nu?</h3>
<p><a href="/nl/ask-card">Vraag een nieuwe kaart aan</a>. De oude wordt meteen geblokkeerd.</p>
<h2>De aanbiedingen</h2>
<h3>Mijn code werkt niet.</h3>
<p>Kijk na tot wanneer ze loopt en vanaf welk bedrag. Nog altijd geweigerd? <a href="/nl/contact">Schrijf ons</a> met de naam van de winkel.</p>
<h3>Kan ik een korting aan iemand anders geven?</h3>
<p>Tickets en cadeaukaarten uit de winkel wel. Persoonlijke codes blijven voor u.</p>
<h2>Mijn account</h2>
<h3>Ik heb een nieuw e-mailadres.</h3>
<p>Open ‘Mijn gegevens’ in uw account. We vragen uw wachtwoord voor u ze wijzigt.</p>`,
    },
  },
};
