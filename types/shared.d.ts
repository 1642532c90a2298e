/** What shared code may rely on besides the language: it runs on phones too. */
declare const process: {readonly env: Readonly<Record<string, string | undefined>>}
/** Base64 to text of one character per byte. */
declare function atob(text: string): string
