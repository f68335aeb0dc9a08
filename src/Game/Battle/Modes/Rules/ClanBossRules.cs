using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Battle.Modes;

/// <summary>The great dragon at the end of the clan's expedition. Each of his lives is a medal, won or lost.</summary>
public sealed class ClanBossRules : ClanRules
{
    public override bool TemptsAtBoss => true;

    public override bool HasLootAtStake => true;

    public override int Rubies => RunData.m_DailyRunType == DailyEventRunType.Ruby ? DBHelper.GetClanBossPrice() : 0;

    public override int PicksAtStart => DBHelper.GetConfigInt("boss_slayer_perk_select", 11);

    /// <summary>He is called like his isle, as on the expedition's page. Two isles share each kind of dragon.</summary>
    public override string BossTerm(BossNameCode boss) =>
        DBHelper.GetClanBossBattle(RunData.m_ClanBossSlayerMapName) is { } isle ? $"Clan/{isle.battle_name}" : base.BossTerm(boss);

    public override MapFile? LoadMap() => GameUtils.LoadMapBossSlayer_ClanBattle(RunData.m_ClanBossSlayerMapName);

    public override float Progress(InGameBase battle) =>
        battle is SceneBossSlayerMode { m_BossTotalLives: > 0 and var lives } ? Share(LivesTaken(battle), lives) : 1;

    public override OfferData RewardOf(InGameBase battle, bool isWin, int world) => new() { clan_medal = LivesTaken(battle) };

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishBossSlayer_ClanBattle(isWin, RunData.m_ClanID, LivesTaken(battle), reward);

    public override void GiveBack()
    {
        if (Rubies > 0) OfflineLogic.Grant(new OfferData { ruby = Rubies }, "clan_boss_refund");
    }

    static int LivesTaken(InGameBase battle) => (battle as SceneBossSlayerMode)?.m_BossKilledTime ?? 0;
}
