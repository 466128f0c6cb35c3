/** Removes whitespace and empty paragraphs of the agency's editor. */
export const tidyMarkup = (html: string) => html.replace(/[\r\n\t]| {2}/g, '').replace('<p>&nbsp;</p>', '');
