using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

sealed class PatrolSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupPatrol>() with { World = 20, Seconds = 2 },
        Of<PopupPatrol>() with { Variant = "Collected", World = 5, Prepare = DBHelper.ResetPatrolProperty, Seconds = 2 },
        Of<PopupQuickPatrol>() with { World = 8 },
        Of<PopupPatrolAssignHero>(popup => popup.Show(PatrolUtils.GetDeployedHeroes()[0])) with { World = 20 },
        Of<PopupPatrolAssignHeroGuide>(),
    ];
}
