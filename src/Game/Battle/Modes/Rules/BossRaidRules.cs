/*
 * Describes a run of bosses that pays in hero shards instead of gems or gold on the field.
 * RaidPlan restores a saved run's bosses and map, RewardOf turns the rounds behind the player into
 * shard boxes, and Report hands the outcome on. Entry is limited by tries, and a run of the ruby
 * kind has a ruby price as well.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>One boss after another.</summary>
public sealed class BossRaidRules : ModeRules
{
    public override bool HasGems => false;

    public override bool HasGold => false;

    public override bool CountsBosses => true;

    public override bool SpendsTry => true;

    public override int Rubies => RunData.m_DailyRunType == DailyEventRunType.Ruby ? BossRaidUtils.GetRubyPrice() : 0;

    public override bool TemptsAtBoss => true;

    public override bool RoundsClockAtBoss => false;

    public override int PicksAtStart => 10;

    public override int PicksAfterBoss => 5;

    /// <summary>
    /// Only a resumed run brings its own plan; for a new one null is returned.
    /// </summary>
    public override RaidPlan? RaidPlan => RunData.IS_PLAY_SAVED_MISSION ? new(RunData.m_BossRaidList, RunData.m_BossRaidMap) : null;

    public override string Title(int world) => Texts.Of("Ingame/boss_raid");

    public override float Progress(InGameBase battle) => ShareOfRounds(battle);

    public override MapFile? LoadMap() => GameUtils.LoadMapBossRaid();

    /// <summary>All that was found, and shards for each boss that was beaten.</summary>
    public override OfferData RewardOf(InGameBase battle, bool isWin, int world)
    {
        // The boxes are added to a copy, so the run's own tally in RunData stays as it was and
        // asking twice does not pile up shards.
        var reward = Json.Clone(RunData.m_GameReward);
        // With three rounds behind the player and a multiplier of 2, six boxes are opened. Zero
        // rounds open none.
        for (int box = battle.m_MissionController.currentRound * Tuning.CF_BOSS_RAID_DROP_MULTIPLIER; box > 0; box--)
            reward.AddOffer(GachaManager.OpenGachaBox("HeroShard_BossRaid"));
        return reward;
    }

    public override void RecordRun(bool isWin) => Deeds.Record(Deed.PlayBossRaid);

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishBossRaid(isWin, reward);

    public override void LogQuit() => LogDailyEventQuit(
        BossRaidUtils.GetBossRaidStartCountByType(RunData.m_DailyRunType), BossRaidUtils.GetBossRaidMaxStartCount());

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_BOSS_RAID_MODE, nameof(GameFeature.BossRaid));
}
