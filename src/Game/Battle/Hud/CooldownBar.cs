namespace Gildrun.Battle.Hud;

/// <summary>Shows under a hero how far his weapon's cooldown has come.</summary>
public sealed class CooldownBar : Component;
