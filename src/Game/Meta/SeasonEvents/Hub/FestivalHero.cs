using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The player's hero, who has come to the festival too.</summary>
[Requires(typeof(PosedFigure))]
public sealed class FestivalHero : Component
{
    protected override void OnEnable()
    {
        if (DBHelper.GetCurrentHero() is { } hero) Object.GetOrAdd<PosedFigure>().Present(hero);
    }
}
