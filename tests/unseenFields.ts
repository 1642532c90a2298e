/** Fields that no test and no gallery row sees with a value, and why they stay: "name of {the record's first fields}". */
export const unseenFields: {readonly [field: string]: string} = {}
