// The feedback widget leaves two elements in the page once it has been asked to load: a tab at the
// side of the window, and the questions behind it.
window.Pastease = {
  load() {
    if (document.getElementById('surveyContent')) return;
    const tab = document.createElement('div');
    tab.className = 'mopinion-survey-content';
    const questions = document.createElement('div');
    questions.id = 'surveyContent';
    document.body.append(tab, questions);
  },
};
