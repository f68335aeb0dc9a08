namespace Gildrun.Services;

/// <summary>How the hero fared in a room, for the log.</summary>
public readonly record struct RoomHealth(float AtStart, float Lost, float AtEnd, float DamageReceived);
