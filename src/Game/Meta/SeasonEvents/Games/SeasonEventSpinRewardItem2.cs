namespace Gildrun.Meta.SeasonEvents;

/// <summary>A cell of a ring, which lights up as the light runs past.</summary>
public sealed class SeasonEventSpinRewardItem2 : SeasonEventSpinRewardItem
{
    [Child] Particles spinEffect = null!;

    public void ShowSpinEffect() => spinEffect.Restart();
}
