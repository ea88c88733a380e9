export const CUSTOM_FONT = { regular: 'Roboto-Regular', light: 'Roboto-Light', bold: 'Roboto-Medium' } as const
