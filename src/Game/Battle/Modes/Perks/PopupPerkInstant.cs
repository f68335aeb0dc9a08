/*
 * Fits the shared perk popup to picks that are counted in RunData.m_InstantPerkTimes, which the
 * guide line shows and each counted pick lowers; once the hero's perks are full, the offers are
 * upgraded perks.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>Serves all the picks that a boss battle owes the hero, one offer after another.</summary>
public sealed class PopupPerkInstant : PopupPerk<PopupPerkInstant>
{
    [Child] Label lbGuide = null!;

    public void OnClickPause() => InGameManager.Battle?.ShowSettings();

    protected override List<PerkModel> DrawPerks(IReadOnlyList<PerkModel> seen) =>
        RunData.HasFullPerks ? GameDataManager.GetRandomUpgradedPerk(seen) : base.DrawPerks(seen);

    protected override bool HasOthers => RunData.HasFullPerks ? GameDataManager.HasOtherUpgradedPerks(m_ListPerks) : base.HasOthers;

    /// <summary>
    /// Lowers the count first and then compares: with 2 owed it leaves 1 and answers true, with 1
    /// it leaves 0 and answers false.
    /// </summary>
    protected override bool CountPick() => --RunData.m_InstantPerkTimes > 0;

    protected override void RefreshPerk()
    {
        string left = Texts.Of("Perk/PerkChanceLeft", RunData.m_InstantPerkTimes);
        lbGuide.Text = $"{Texts.Of("Perk/PerkChoose")} {left}";
        base.RefreshPerk();
    }
}
