/*
 * Shows the clan's shared boss and starts fights against it. Show opens only while there is a boss
 * season, then UpdateUI reads the members' stages and derives the buff that both the guide text
 * and the next fight use. Both play buttons lead to Play, which checks tries and rubies, asks for
 * consent and the clan boost, and hands over to DoPlayClanBattle_BossSlayer. That method has the
 * start accepted, puts the plan into RunData and opens the scene, in this order.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The dragon at the end of the expedition, whom the whole clan fights for medals.</summary>
public sealed class PopupClanExpeditionBossBattle()
    : ExpeditionBattlePopup<PopupClanExpeditionBossBattle>(ClanBattleRewardType.BossBattle, chestsShown: 5)
{
    const float LongToastSeconds = 3;

    [Child] Label m_DifficultyText = null!;
    [Child] Label m_StageText = null!;
    [Child] Label txtBattleChanceRemain = null!;
    [Child] Label m_TxtBuffGuide = null!;
    [Child] Button m_BtnPlayFree = null!;
    [Child] PriceButton m_BtnPlayRuby = null!;
    [Child] MilestoneTrack m_ClanRewardProgress = null!;
    [Child] SceneObject m_BattleHolder = null!;

    /// <summary>
    /// A share, so 0.15 is shown as 15%. Show sets it to 0 and only a successful read in UpdateUI
    /// replaces it, so a failed read keeps the last value.
    /// </summary>
    float m_ClanBattleBuffMultiplier;

    /// <summary>
    /// Despite the field's name this counts fights already made: PlaysLeft subtracts it from the
    /// maximum, and 0 brings up the free button.
    /// </summary>
    int m_PlayCount => Math.Max(0, m_Own.slot_remain_phase3);

    int PlaysLeft => Math.Max(0, DBHelper.GetMostClanBossPlays() - m_PlayCount);

    public override void Show()
    {
        if (DBHelper.GetClanBossBattle() is not { } season) return;

        m_ClanBattleBuffMultiplier = 0;
        ClanIsle.ShowIn(m_BattleHolder);
        m_StageText.Term = $"Clan/{season.battle_name}";
        m_BtnPlayRuby.Show(() => Price.Ruby(DBHelper.GetClanBossPrice()));
        base.Show();
    }

    public void OnClickPlayClanBattle_BossSlayer() => Play(DailyEventRunType.Free).Forget("Starting a fight against the clan's boss");

    public void OnClickPlayClanBattle_BossSlayer_Ruby() => Play(DailyEventRunType.Ruby).Forget("Starting a fight against the clan's boss");

    public void OnClickClanExpeditionRanking() => Enter(() => PopupClanExpeditionRanking.getInstance().Show(m_ClanID, m_Clan.difficulty));

    public void OnClickClanMemberExpeditionRanking() => Enter(() => PopupClanExpeditionMemberRanking.getInstance().Show(m_ClanID));

    /// <summary>
    /// The goals are medals of the whole clan, and reaching a goal exactly is enough.
    /// </summary>
    protected override bool IsCompleted(DBClanBattleReward row) => m_Clan.total_medal >= row.goal;

    protected override async Task UpdateUI()
    {
        var members = await Reading.Send<ListPlayerClanChallengeModeResponse>(
            answered => APIHelper.GetListPlayerClanChallengeMode(m_ClanID, answered));
        if (members is null) return;

        m_ClanBattleBuffMultiplier = CalcBuffMultiplier(members.data ?? []);
        m_DifficultyText.Term = TierOf(m_Clan.difficulty);
        m_BtnPlayFree.SetActive(m_PlayCount < 1);
        m_BtnPlayFree.Main = !HasChest;
        m_BtnPlayRuby.SetActive(m_PlayCount > 0);
        txtBattleChanceRemain.Text = m_PlayCount < 1 ? Texts.Of("Common/free_tries", 1) : Texts.Of("Common/paid_tries", PlaysLeft);
        m_TxtBuffGuide.Text = Texts.Of("Clan/clan_boss_battle_buff_guide").Replace("{x}", $"{NumberHelper.Plain(m_ClanBattleBuffMultiplier * 100)}%");

        var chests = Chests();
        // The track starts at the goal before the first chest shown: if that chest has index 5, at
        // the goal of m_Rewards[4]. An empty list or index 0 starts it at 0.
        int before = chests is [{ Index: > 0 and var first }, ..] ? m_Rewards[first - 1].goal : 0;
        m_ClanRewardProgress.Show(m_Clan.total_medal, chests.Select(chest => chest.Goal), from: before);
    }

    /// <summary>Every stage that a member has cleared makes all of them a little stronger here.</summary>
    internal static float CalcBuffMultiplier(List<PlayerClanChallengeModeData> members)
    {
        int mostStages = DBHelper.GetConfigInt("clan_member_challenge_buff_count", 5);
        // The stage is the one a member stands at, so stage 4 counts as 3 cleared and stage 0 as
        // none. With the defaults, ten members at stage 6 give 10 * 5 * 0.003 = 0.15, and 100
        // cleared stages reach the cap of 0.3.
        int cleared = members.Sum(member => Math.Min(Math.Max(member.stage - 1, 0), mostStages));
        float each = DBHelper.GetConfigFloat("clan_stage_challenge_buff_value", 0.003f);
        return Math.Min(each * cleared, DBHelper.GetConfigFloat("clan_boss_battle_max_buff_value", 0.3f));
    }

    async Task Play(DailyEventRunType way)
    {
        int price = way == DailyEventRunType.Ruby ? DBHelper.GetClanBossPrice() : 0;
        if (PlaysLeft == 0)
        {
            Toast.Show(Texts.Of("DailyEvent/gold_mine_no_chance"), ToastSeconds);
            return;
        }
        if (DBHelper.CurrentGameData.ruby < price)
        {
            Toast.Show(Texts.Of("Clan/clan_challenge_not_enough_ruby"), LongToastSeconds);
            Shortage.Show(Price.Ruby(price));
            return;
        }
        // The conditions run from left to right, so whoever declines is not put through the
        // connection check.
        if (!await Sale.Ask(Price.Ruby(price), Texts.Of($"Clan/{DBHelper.GetClanBossBattle()?.battle_name}")) || !await IsOnline()) return;

        float clanBoost = await AskClanBoost();
        // The popup may have closed during the waits above, and then no fight starts.
        if (IsShowing()) DoPlayClanBattle_BossSlayer(way, price, clanBoost);
    }

    void DoPlayClanBattle_BossSlayer(DailyEventRunType way, int price, float clanBoost)
    {
        QLGameLog.LogClickHomeStart();
        // The season is read anew because it may have ended while the player was being asked. It
        // is checked first, so StartClanBoss is not called without one.
        if (DBHelper.GetClanBossBattle() is not { } season || !Claiming.Accept(OfflineLogic.StartClanBoss(price))) return;

        var config = GameConfigManager.instance;
        var plan = PlanOf(
            GameMode.ClanBattle_Boss, PlayType.BossSlayer, clanBoost,
            MyUtils.GetWorldScale(DBHelper.GetConfigInt("clan_boss_phase3_base_scale_chapter", 10)),
            config.CF_CLAN_BOSS_BATTLE_EASY_SCALE, config.CF_CLAN_BOSS_BATTLE_NORMAL_SCALE, config.CF_CLAN_BOSS_BATTLE_HARD_SCALE,
            ExpeditionPlan.Against(season, fight: m_PlayCount + 1, m_ClanBattleBuffMultiplier));
        RunData.Begin(plan with { StartedBy = way });
        ClanBattleUtils.LogTrackStartBattleBoss(
            $"{way}", m_PlayCount + 1, DBHelper.GetMostClanBossPlays(), DBHelper.State.play_clan_battle_boss_count);
        SceneBossSlayerMode.Open();
    }
}
