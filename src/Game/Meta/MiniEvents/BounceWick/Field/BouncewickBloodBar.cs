using Gildrun.Battle.Hud;
using Gildrun.Core;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The health of a fighter of the ball game, with its number.</summary>
public sealed class BouncewickBloodBar : BloodBar
{
    [Child] WorldText txtHp = null!;

    public void SetShowHp(bool isShow) => txtHp.SetActive(isShow);

    public void SetHpValue(float value) => txtHp.Text = AbbrevationUtils.AbbreviateNumber((long)value);
}
