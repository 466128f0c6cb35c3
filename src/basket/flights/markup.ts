/** Markup of the agency, without the line breaks and gaps of its editor. */
export const tidyMarkup = (html: string) => html.replace(/[\r\n\t]| {2}/g, '').replace('<p>&nbsp;</p>', '');
