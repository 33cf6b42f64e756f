/*
 * Holds the frequent questions in both languages, entry 8 of staticPages. Second-level headings
 * name the subject, third-level headings ask the question, and a single paragraph answers it. Many
 * answers are short forms of rules that stand in full on the pages with the club's rules and the
 * terms of sale. A rule that changes there has to be changed here too, in both languages.
 */
import { StaticPage } from './page';

/**
 * Three insurances for the Diamond card repeats the table in the club's rules. Tickets within the
 * hour, the 14 days and the two exceptions to them repeat the terms of sale. The names in
 * guillemets stand for places in the member's account, so they should read as the account shows
 * them. Links are written out with /fr, since plain markup has nothing to fill in the language.
 */
export const fr: StaticPage = {
  title: 'Questions fréquentes',
  subtitle: 'Les réponses les plus demandées',
  content: `
<h2>Ma carte</h2>
<h3>Où se trouve mon numéro de carte&nbsp;?</h3>
<p>Sur le devant de la carte, sous votre nom. Il compte 16 chiffres.</p>
<h3>J’ai perdu ma carte. Que faire&nbsp;?</h3>
<p><a href="/fr/ask-card">Demandez une nouvelle carte</a>. L’ancienne est bloquée aussitôt.</p>
<h3>Ma carte arrive à échéance.</h3>
<p>Votre courtier vous en envoie une nouvelle. Entrez son numéro à votre prochaine connexion&nbsp;: votre compte et vos commandes restent où ils sont.</p>
<h3>Comment recevoir la carte Diamond&nbsp;?</h3>
<p>Elle est pour vous dès que vous avez trois assurances chez Odalie. Vous n’avez rien à demander. <a href="/fr/program">Comparer les deux cartes</a></p>
<h2>Les offres</h2>
<h3>Mon code ne fonctionne pas.</h3>
<p>Vérifiez sa date de fin et le montant minimum. Le code est encore refusé&nbsp;? <a href="/fr/contact">Écrivez-nous</a> avec le nom du magasin.</p>
<h3>Puis-je offrir une réduction à un proche&nbsp;?</h3>
<p>Les billets et les cartes cadeaux de la boutique, oui. Les codes personnels restent pour vous.</p>
<h3>Puis-je utiliser une offre plusieurs fois&nbsp;?</h3>
<p>Souvent, oui. La page de l’offre dit combien de fois, et jusqu’à quand.</p>
<h2>La boutique</h2>
<h3>Où sont mes billets&nbsp;?</h3>
<p>Dans votre compte, sous «&nbsp;Mes commandes&nbsp;», dans l’heure qui suit le paiement. Vous pouvez les imprimer ou les montrer sur votre téléphone.</p>
<h3>Puis-je me faire rembourser&nbsp;?</h3>
<p>Oui, pendant 14 jours, sauf pour les billets datés et les bons déjà affichés. Le <a href="/fr/standard-form-contract">contrat type</a> donne les détails.</p>
<h2>Mon compte</h2>
<h3>J’ai oublié mon mot de passe.</h3>
<p><a href="/fr/forgotten-password">Choisissez-en un nouveau</a>&nbsp;: nous vous envoyons un lien par e-mail.</p>
<h3>Je change d’adresse e-mail.</h3>
<p>Ouvrez «&nbsp;Mes données personnelles&nbsp;» dans votre compte. Nous demandons votre mot de passe avant de les modifier.</p>
<h3>Je reçois trop d’e-mails.</h3>
<p>Choisissez ce que vous voulez recevoir dans votre compte, ou suivez le lien au bas de chaque lettre.</p>`,
};

/**
 * The four subjects and their questions come in the same order as in French, which makes the two
 * easy to compare. Links go to the same pages under /nl, for example /nl/ask-card for a lost card.
 * Names of places in the account stand in single quotes, without the non-breaking spaces that
 * French guillemets need.
 */
export const nl: StaticPage = {
  title: 'Veelgestelde vragen',
  subtitle: 'De antwoorden die leden het vaakst zoeken',
  content: `
<h2>Mijn kaart</h2>
<h3>Waar vind ik mijn kaartnummer?</h3>
<p>Op de voorkant van de kaart, onder uw naam. Het telt 16 cijfers.</p>
<h3>Ik ben mijn kaart kwijt. Wat nu?</h3>
<p><a href="/nl/ask-card">Vraag een nieuwe kaart aan</a>. De oude wordt meteen geblokkeerd.</p>
<h3>Mijn kaart vervalt binnenkort.</h3>
<p>Uw makelaar stuurt u een nieuwe. Vul het nummer in wanneer u zich de volgende keer aanmeldt: uw account en uw bestellingen blijven waar ze zijn.</p>
<h3>Hoe krijg ik de Diamond-kaart?</h3>
<p>U krijgt ze zodra u drie verzekeringen bij Odalie hebt. U hoeft niets te vragen. <a href="/nl/program">De twee kaarten vergelijken</a></p>
<h2>De aanbiedingen</h2>
<h3>Mijn code werkt niet.</h3>
<p>Kijk na tot wanneer ze loopt en vanaf welk bedrag. Nog altijd geweigerd? <a href="/nl/contact">Schrijf ons</a> met de naam van de winkel.</p>
<h3>Kan ik een korting aan iemand anders geven?</h3>
<p>Tickets en cadeaukaarten uit de winkel wel. Persoonlijke codes blijven voor u.</p>
<h3>Kan ik een aanbieding meer dan één keer gebruiken?</h3>
<p>Vaak wel. Op de pagina van de aanbieding staat hoe vaak, en tot wanneer.</p>
<h2>De winkel</h2>
<h3>Waar zijn mijn tickets?</h3>
<p>In uw account, onder ‘Mijn bestellingen’, binnen het uur na de betaling. U kunt ze afdrukken of op uw telefoon tonen.</p>
<h3>Kan ik mijn geld terugkrijgen?</h3>
<p>Ja, 14 dagen lang, behalve voor tickets met een datum en bonnen die u al hebt bekeken. Het <a href="/nl/standard-form-contract">standaardcontract</a> geeft de details.</p>
<h2>Mijn account</h2>
<h3>Ik ben mijn wachtwoord vergeten.</h3>
<p><a href="/nl/forgotten-password">Kies een nieuw wachtwoord</a>: we sturen u een link per e-mail.</p>
<h3>Ik heb een nieuw e-mailadres.</h3>
<p>Open ‘Mijn gegevens’ in uw account. We vragen uw wachtwoord voor u ze wijzigt.</p>
<h3>Ik krijg te veel e-mails.</h3>
<p>Kies in uw account wat u wilt ontvangen, of volg de link onder aan elke brief.</p>`,
};
