namespace Gildrun.Services.Analytics;

/// <summary>A message to the player that is due at some local time.</summary>
public sealed record Reminder(string Title, string Text, DateTime FireTime);
