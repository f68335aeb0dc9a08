using Gildrun.Data;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The boss worlds of the festival, each of which pays once for enough finished runs.</summary>
public sealed class SeasonEventBattlePanel_BossSlayer : SeasonEventBattleBasePanel
{
    const int MAX_MAP_SHOW = 2;

    [Child] Layout m_WorldContainer = null!;

    public override bool PaysTokens => false;

    protected override void UpdateUIBattle() => m_WorldContainer.SetItems(
        SeasonEventUtils.GetBossWorlds().Take(MAX_MAP_SHOW),
        (BossSlayerEventWorldItem cell, DBSeasonEventBossSlayerMap world) =>
            cell.SetWorld(world, SeasonEventUtils.GetSeasonEventUserData().boss_runs.GetValueOrDefault(world.id)));
}
