/*
 * Shows the stage that the player has reached in the expedition and starts its fight. UpdateUI
 * makes sure that the stages' maps exist before it draws the island, its boss and the chests. A
 * press on the fight button goes through Play, which checks for a try and the connection and asks
 * for the clan boost. DoPlayClanBattle_BossRaid then scales the plan by StageScale and opens the
 * scene unless StartClanStage refuses.
 */
using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The expedition's five stages, which each member clears for himself.</summary>
public sealed class PopupClanExpeditionNormalBattle()
    : ExpeditionBattlePopup<PopupClanExpeditionNormalBattle>(ClanBattleRewardType.NormalBattle, chestsShown: 3)
{
    static readonly Vector2 s_Room = new(3.2f, 2.1f);

    [Child] Label m_DifficultyText = null!;
    [Child] Label m_StageText = null!;
    [Child] SceneObject m_Stage = null!;
    [Child] SceneObject m_StageCompletedText = null!;
    [Child] SceneObject m_Tries = null!;
    [Child] Layout listChest = null!;
    [Child] Image m_Island = null!;
    [Child] PosedFigure m_Boss = null!;
    [Child] Button btnFight = null!;

    public void OnClickPlayClanBattle_BossRaid() => Play().Forget("Starting a stage of the expedition");

    protected override void BeginSeason() => ClanStages.GenerateBattleMapMode();

    /// <summary>
    /// The player's stage is the one still to clear, so at stage 3 the goals 1 and 2 are completed
    /// and 3 is not.
    /// </summary>
    protected override bool IsCompleted(DBClanBattleReward row) => row.goal < m_Own.stage;

    protected override Task UpdateUI()
    {
        // The pattern also fails for missing clan data or a missing list, so the maps are
        // generated then as well as when there are too few.
        if (DBHelper.State.clan_data is not { normal_battle_map_data.Count: >= ClanStages.Count }) ClanStages.GenerateBattleMapMode();

        m_DifficultyText.Term = TierOf(m_Clan.difficulty);
        // A stage past the last one means that all of them are cleared.
        m_StageCompletedText.SetActive(m_Own.stage > ClanStages.Count);
        m_Stage.SetActive(m_Own.stage <= ClanStages.Count);
        m_Tries.SetActive(m_Own.stage <= ClanStages.Count);
        m_StageText.Text = $"{Texts.Of("Clan/stage")} {m_Own.stage}";
        if (ClanStages.At(m_Own.stage) is { } stage) ShowIsland(stage);
        listChest.SetItems(Chests(), (TrackChest cell, (int Index, TrackGoal Goal) chest) =>
            cell.Show(chest.Goal with { Words = "Clan/clan_clear_stage", Points = chest.Index + 1 }, points: 0));
        btnFight.Main = !HasChest;
        return Task.CompletedTask;
    }

    void ShowIsland(ClanNormalBattleMapData stage)
    {
        m_Island.Picture = GameUtils.LoadImage($"Images/World/{(MapPartType)stage.m_CacheNormalBattleMap}");
        m_Boss.Present(stage.m_CacheNormalBattleList.Split(',')[0]);

        // Some bosses are larger than the island.
        var size = m_Boss.Get<Figure>()?.Data?.Bounds.Size ?? s_Room;
        // The tighter side decides, and the 1 keeps small bosses from being enlarged: a size of
        // 6.4 by 2.1 gives min(1, min(0.5, 1)) = 0.5.
        m_Boss.Object.LocalScale = new Vector2(Math.Min(1, Math.Min(s_Room.X / size.X, s_Room.Y / size.Y)));
    }

    async Task Play()
    {
        if (m_Own.can_play_challenge <= 0)
        {
            Toast.Show(Texts.Of("Clan/cannot_play_battle"), ToastSeconds);
            return;
        }
        if (!await IsOnline()) return;

        float clanBoost = await AskClanBoost();
        if (IsShowing()) DoPlayClanBattle_BossRaid(clanBoost);
    }

    void DoPlayClanBattle_BossRaid(float clanBoost)
    {
        QLGameLog.LogClickHomeStart();
        var config = GameConfigManager.instance;
        RunData.Begin(PlanOf(
            GameMode.ClanBattle_Normal, PlayType.Standard, clanBoost, StageScale(),
            config.CF_CLAN_BATTLE_EASY_SCALE, config.CF_CLAN_BATTLE_NORMAL_SCALE, config.CF_CLAN_BATTLE_HARD_SCALE,
            new() { Stage = m_Own.stage }));
        if (OfflineLogic.StartClanStage().success == 0) return;

        ClanBattleUtils.LogTrackStartBattleNormal(nameof(DailyEventRunType.Free), DBHelper.State.play_clan_battle_normal_count);
        SceneBossRaidMode.Open();
    }

    // It grows with the player's best world and the stage, on the same slope beyond the last world.
    float StageScale()
    {
        // With the defaults, best world 8 and stage 3 give 8 - 2 + 3 = 9. Best world 1 and stage 1
        // give 0, which is raised to 1 below.
        int world = MyUtils.GetBestWorldNumber() + DBHelper.GetConfigInt("clan_normal_battle_start_world", -2)
            + DBHelper.GetConfigInt("clan_normal_battle_world_distance", 1) * m_Own.stage;
        int last = GameUtils.GetMaxWorldConfig();
        world = Math.Max(1, world);
        float scale = MyUtils.GetWorldScale(Math.Min(world, last));
        // Past the last world, each further one adds the last scale's average per world: with last
        // = 20, world 22 gives scale + scale / 20 * 2, or 1.1 times the scale.
        return world <= last ? scale : scale + scale / last * (world - last);
    }
}
