namespace Gildrun.Battle.Hud;

/// <summary>Fills up under the hero while his weapon gets ready.</summary>
public sealed class CooldownBar : Gauge
{
    public void SetValue(float value) => Fill(value);
}
