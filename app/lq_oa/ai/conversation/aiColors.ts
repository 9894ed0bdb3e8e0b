export const aiColors = { page: '#F2F4F7', border: '#ccc', track: '#e2e2e2' }
