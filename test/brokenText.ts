/** Shows where a value is missing or was misread. No text of the app or the office contains it. */
export const brokenText = /undefined|null|NaN|Invalid Date|\[object /
