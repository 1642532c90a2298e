export const clanDialogs = {
  // Founding, editing and members

  // Announcements, treasury and the members' table

  // Finding, joining and keeping order

  // Quests
}
