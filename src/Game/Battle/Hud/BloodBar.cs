using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Hud;

/// <summary>A fighter's health bar.</summary>
public class BloodBar : Component
{
    public void SetValue(float value, bool subFX = true) { }

    public void SetColor(PlayTeam team) { }
}
