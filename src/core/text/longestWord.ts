/** How many characters its longest word has. Files break lines only between words, unless a word is too long for them. */
export const longestWord = (text: string) => Math.max(...text.split(/\s/).map(({ length }) => length))
