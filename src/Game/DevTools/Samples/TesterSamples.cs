/*
 * Lists the popups for testing perks, weapons and the run itself, each opened once a battle has
 * started.
 */
using Gildrun.Battle.Modes;

namespace Gildrun.DevTools;

sealed class TesterSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupTestPerk>() with { InBattle = true },
        Of<PopupTestWeapon>() with { InBattle = true },
        Of<UITestInGame>() with { InBattle = true, ClosedByGame = true },
    ];
}
