namespace Gildrun.Battle.Hud;

/// <summary>The health bar of a fighter.</summary>
public class BloodBar : Component;
