/*
 * Holds the legal notice in both languages, entry 1 of staticPages: who publishes the site, how to
 * reach them, who answers for the offers and the data, and where to take a complaint. Both
 * versions state the same facts about one publisher, so a new address or registration has to be
 * entered twice. Company form, street and city are written in the language of the text, while the
 * number is identical.
 */
import { StaticPage } from './page';

/**
 * Each e-mail address stands twice, in the mailto link and as its visible text; changing only one
 * would show an address other than the one written to. The periods differ by subject: two working
 * days for an answer, one month before a complaint can go to the ombudsman. The contact link is
 * the French route.
 */
export const fr: StaticPage = {
  title: 'Mentions légales',
  subtitle: 'Qui se trouve derrière ce site',
  content: `
<p>Le Club Odalie est le programme d’avantages qu’Odalie Assurances offre à ses clients, par l’intermédiaire de leurs courtiers.</p>
<h2>Éditeur du site</h2>
<p>Odalie Assurances SA<br>Quai des Tisserands 12, 9000 Gand<br>Numéro d’entreprise&nbsp;: 0400.000.000 – RPM Gand</p>
<h2>Nous joindre</h2>
<p>Par e-mail à <a href="mailto:club@odalie.example">club@odalie.example</a> ou avec le <a href="/fr/contact">formulaire de contact</a>. Nous répondons dans les deux jours ouvrables.</p>
<h2>Les offres et leurs partenaires</h2>
<p>Nous négocions chaque offre et nous la vérifions avant de la publier. C’est le partenaire qui la met en œuvre&nbsp;: le contrat d’achat se conclut entre lui et vous.</p>
<p>Une offre n’est pas honorée&nbsp;? Écrivez-nous avec le nom du magasin et la date de votre visite&nbsp;: nous réglons la question avec lui.</p>
<h2>Textes, photos et dessins</h2>
<p>Ils appartiennent à Odalie ou à ses partenaires. Vous pouvez les consulter et les imprimer pour votre usage personnel. Pour tout autre usage, demandez-nous d’abord notre accord.</p>
<h2>Vos données</h2>
<p>Odalie est responsable des données que vous confiez au club. Elles servent à gérer votre carte, vos commandes et vos préférences, et ne sont jamais vendues.</p>
<p>Vous pouvez les consulter, les corriger, les emporter ou les faire effacer. Une question&nbsp;? Notre délégué à la protection des données vous répond à <a href="mailto:vie-privee@odalie.example">vie-privee@odalie.example</a>. Si la réponse ne vous convient pas, l’Autorité de protection des données peut vous aider.</p>
<h2>Une plainte&nbsp;?</h2>
<p>Parlez-en d’abord avec nous. Sans solution après un mois, vous pouvez vous adresser gratuitement au Service de médiation pour le consommateur. Le droit belge s’applique à ce site.</p>`,
};

/**
 * The general mailbox is the same as in French, but the one for privacy has its own Dutch name, so
 * it can't be copied from one text to the other. Apostrophes are typographic, as in foto’s: a
 * backtick in the text would end the template string.
 */
export const nl: StaticPage = {
  title: 'Wettelijke informatie',
  subtitle: 'Wie achter deze site staat',
  content: `
<p>Club Odalie is het voordelenprogramma dat Odalie Verzekeringen haar klanten aanbiedt, samen met hun makelaars.</p>
<h2>Uitgever van de site</h2>
<p>Odalie Verzekeringen NV<br>Weverskaai 12, 9000 Gent<br>Ondernemingsnummer: 0400.000.000 – RPR Gent</p>
<h2>Ons bereiken</h2>
<p>Per e-mail op <a href="mailto:club@odalie.example">club@odalie.example</a> of met het <a href="/nl/contact">contactformulier</a>. U krijgt binnen twee werkdagen antwoord.</p>
<h2>De aanbiedingen en hun partners</h2>
<p>We onderhandelen over elke aanbieding en kijken ze na voor ze verschijnt. De partner voert ze uit: u sluit de koop met hem.</p>
<p>Wordt een aanbieding niet nageleefd? Schrijf ons met de naam van de winkel en de datum van uw bezoek. Wij lossen het op met de partner.</p>
<h2>Teksten, foto’s en tekeningen</h2>
<p>Ze behoren toe aan Odalie of aan haar partners. U mag ze voor eigen gebruik bekijken en afdrukken. Vraag ons eerst toestemming voor elk ander gebruik.</p>
<h2>Uw gegevens</h2>
<p>Odalie is verantwoordelijk voor de gegevens die u de club toevertrouwt. Ze dienen om uw kaart, uw bestellingen en uw voorkeuren te beheren, en worden nooit verkocht.</p>
<p>U kunt ze inkijken, verbeteren, meenemen of laten wissen. Vragen? Onze functionaris voor gegevensbescherming antwoordt u via <a href="mailto:privacy@odalie.example">privacy@odalie.example</a>. Bent u niet tevreden met het antwoord, dan kan de Gegevensbeschermingsautoriteit u helpen.</p>
<h2>Een klacht?</h2>
<p>Praat er eerst met ons over. Is er na een maand geen oplossing, dan kunt u gratis terecht bij de Consumentenombudsdienst. Op deze site is het Belgische recht van toepassing.</p>`,
};
