// A line for an invite code. People copy spaces, hyphens and quotes along with it; they must not push a letter out.

const codeIn = (text: string): string => text.replaceAll(/[^a-z\d]/gi, '');

/** What is left before and after the cursor. Where there is too much, what has just come in before it gives way. */
export function tidyCode(text: string, cursor: number, letters: number): [before: string, after: string] {
  const after = codeIn(text.slice(cursor));
  return [codeIn(text.slice(0, cursor)).slice(0, letters - after.length), after];
}

/** Answers how to read the code. */
export function keepToCode(input: HTMLInputElement, letters: number): () => string {
  input.removeAttribute('maxlength');
  const tidied = (): [string, string] =>
    tidyCode(input.value, input.selectionStart ?? input.value.length, letters);
  const tidy = (): void => {
    const [before, after] = tidied();
    if (before + after === input.value) return;
    input.value = before + after;
    input.setSelectionRange(before.length, before.length);
  };
  // A phone's keyboard that is still composing a word would write it twice if it changed.
  input.addEventListener('input', (event) => (event as InputEvent).isComposing || tidy());
  input.addEventListener('compositionend', tidy);
  return () => tidied().join('').toUpperCase();
}
