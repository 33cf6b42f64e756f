// Inside the challenge's frame: a right answer is worth a token.
document.querySelector('form').addEventListener('submit', async (event) => {
  event.preventDefault();
  const answer = await fetch('../../captcha/answer', {
    method: 'POST',
    body: new URLSearchParams({ answer: event.submitter.value }),
  });
  if (answer.ok) {
    parent.postMessage(await answer.json(), location.origin);
  } else {
    document.querySelector('output').textContent = 'Essayez encore. – Probeer nog eens.';
  }
});
