/*
 * Offers the run's possible perks through PerkPicker, whose handling stays unchanged.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <inheritdoc/>
public sealed class PopupTestPerk : PerkPicker<PopupTestPerk>
{
    protected override List<PerkModel>? AllPerks => GameDataManager.GetAllPossiblePerk();
}
