/** iOS refuses an address with characters that aren't encoded, such as a Chinese file name. What is encoded stays so. */
export const encodedAddress = (address: string) => encodeURI(address).replace(/%25/g, '%')
