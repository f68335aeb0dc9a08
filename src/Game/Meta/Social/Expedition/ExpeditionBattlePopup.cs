using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>One of the expedition's two kinds of battle, with the chests that it opens.</summary>
public abstract class ExpeditionBattlePopup<T>(ClanBattleRewardType type, int chestsShown) : ExpeditionPopup<T> where T : ExpeditionBattlePopup<T>
{
    protected const float ToastSeconds = 2;

    static readonly int s_Easiest = (int)ClanDifficulty.Easy;

    protected List<DBClanBattleReward> m_Rewards { get; private set; } = [];

    protected ClanChallengeModeData m_Clan { get; private set; } = new();

    protected PlayerClanChallengeModeData m_Own { get; private set; } = new();

    protected static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>The chests of this phase that the player has taken.</summary>
    List<int> Taken => ChestsOf(m_Own).chest_data;

    public override void Show()
    {
        base.Show();
        Load();
    }

    /// <summary>A chest that can be taken comes before the next fight.</summary>
    protected bool HasChest => Chests().Exists(static chest => chest.Goal is { IsReached: true, IsTaken: false });

    /// <summary>The player's record is new: this is his first look at the season.</summary>
    protected virtual void BeginSeason() { }

    /// <summary>Shows what has been loaded.</summary>
    protected abstract Task UpdateUI();

    protected abstract bool IsCompleted(DBClanBattleReward row);

    /// <summary>The chests from the first that is not taken yet, as far as there is room.</summary>
    protected List<(int Index, TrackGoal Goal)> Chests()
    {
        int first = Enumerable.Range(0, m_Rewards.Count).FirstOrDefault(index => !Taken.Contains(index), m_Rewards.Count - 1);
        int start = Math.Max(0, Math.Min(first, m_Rewards.Count - chestsShown));
        return [.. Enumerable.Range(start, Math.Min(chestsShown, m_Rewards.Count)).Select(index => (index, GoalOf(index)))];
    }

    /// <summary>The clan's boost for the run; without an answer the run begins without it.</summary>
    protected static async Task<float> AskClanBoost()
    {
        var call = new ServerCall { IsQuiet = true };
        using var wait = PopupLoading.BeginWait();
        var answer = await call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo);
        float boost = answer?.data is { id: > 0 } clan ? DBHelper.GetClanPrivilege(clan.clan_level).GetValueOrDefault(ClanPrivilege.StatBoost) : 0;
        return Math.Max(0, boost);
    }

    /// <summary>A battle as hard as the clan's leader has chosen.</summary>
    protected RunPlan PlanOf(
        GameMode mode, PlayType play, float clanBoost, float scale, float easy, float normal, float hard, ExpeditionPlan expedition)
    {
        (float factor, var difficulty) = (ClanDifficulty)m_Clan.difficulty switch
        {
            ClanDifficulty.Hard => (hard, EventDifficult.Hard),
            ClanDifficulty.Normal => (normal, EventDifficult.Normal),
            _ => (easy, EventDifficult.Easy),
        };
        return new()
        {
            Mode = mode,
            Play = play,
            World = 1,
            WorldScale = scale * factor,
            GoldScale = 1,
            PerkScale = 1,
            Difficulty = difficulty,
            Event = "",
            ClanBoost = clanBoost,
            Expedition = expedition with { Clan = m_ClanID },
        };
    }

    PlayerClanChallengeChestData ChestsOf(PlayerClanChallengeModeData record) =>
        type == ClanBattleRewardType.NormalBattle ? record.reward_phase2 : record.reward_phase3;

    void Load() => InitPopup().Forget("Loading the expedition");

    async Task InitPopup()
    {
        if (await Reading.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered)) is not { } clan)
            return;
        if (clan.data is not { id: > 0 } record)
        {
            GiveUp(tells: false);
            return;
        }

        m_Clan = record;
        m_Rewards = DBHelper.GetListDBClanBattleReward($"{type}", type == ClanBattleRewardType.BossBattle ? record.difficulty : null);
        if (!await GetPlayerChallengeBattleMode()) return;

        await UpdateUI();
        PayAccepted();
    }

    async Task<bool> GetPlayerChallengeBattleMode()
    {
        var answer = await ReadOwn(Reading);
        if (answer is { data: not { id: > 0 } }) answer = await CreatePlayerChallengeBattleMode();
        if (answer is null) return false;
        if (answer.data is not { id: > 0 } own)
        {
            GiveUp(tells: true);
            return false;
        }
        m_Own = own;
        return true;
    }

    async Task<PlayerClanChallengeModeResponse?> CreatePlayerChallengeBattleMode()
    {
        string request = Json.Write(new { difficulty = s_Easiest, clan_id = m_ClanID });
        var answer = await Reading.Send<PlayerClanChallengeModeResponse>(answered => APIHelper.CreatePlayerClanChallengeMode(request, answered));
        if (answer is { data.id: > 0 }) BeginSeason();
        return answer;
    }

    Task<PlayerClanChallengeModeResponse?> ReadOwn(ServerCall call) =>
        call.Send<PlayerClanChallengeModeResponse>(answered => APIHelper.GetCurrentPlayerClanChallengeMode(m_ClanID, answered));

    TrackGoal GoalOf(int index)
    {
        var row = m_Rewards[index];
        var rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards);
        return new TrackGoal(row.goal, rewards, Taken.Contains(index), () => RunAPIRecordChestClaim(index).Forget("Claiming an expedition's chest"))
        {
            IsReached = IsCompleted(row),
            Chest = "ChestClan",
        };
    }

    // The server marks the chest first. A list that has it already comes from another device, or from a claim whose answer was lost.
    async Task RunAPIRecordChestClaim(int chest)
    {
        if (!await ServerClock.IsKnown() || await ReadOwn(Asking) is not { data: { } fresh }) return;

        var taken = ChestsOf(fresh).chest_data;
        if (!taken.Contains(chest))
        {
            taken.Add(chest);
            OfflineLogic.NoteChestClaim(new SentChestClaim { season = m_Own.season_number_id, type = $"{type}", chest = chest });

            // A reply may have been lost, so only the next look at the list tells.
            if (!await DoUpdatePlayerClanChallengeReward(taken)) return;
        }
        Load();
        if (Scenes.Root?.Get<SceneClan>() is { } home) home.UpdateBattleNotice();
    }

    async Task<bool> DoUpdatePlayerClanChallengeReward(List<int> taken)
    {
        var chests = new { chest_data = taken };
        string request = type == ClanBattleRewardType.NormalBattle
            ? Json.Write(new { reward_phase2 = chests, clan_id = m_ClanID })
            : Json.Write(new { reward_phase3 = chests, clan_id = m_ClanID });
        return await Changing.Send<PlayerClanChallengeModeResponse>(
            answered => APIHelper.UpdatePlayerClanChallengeMode(request, answered)) is not null;
    }

    // Each claim that was sent is paid when the server's list holds it, also after a restart; else it never arrived.
    void PayAccepted()
    {
        var sent = DBHelper.State.clan_data?.sent_chest_claims.FindAll(claim => claim.type == $"{type}") ?? [];
        foreach (var claim in sent)
        {
            bool isAccepted = claim.season == m_Own.season_number_id && Taken.Contains(claim.chest) && claim.chest < m_Rewards.Count;
            if (isAccepted) DoReceiveReward(claim);
            else OfflineLogic.DropChestClaim(claim);
        }
    }

    void DoReceiveReward(SentChestClaim claim)
    {
        bool isNormal = type == ClanBattleRewardType.NormalBattle;
        string kind = isNormal ? "clan_normal_battle" : "clan_boss_battle";
        string chest = isNormal ? $"{claim.chest + 1}" : $"{claim.chest + 1}_{(ClanDifficulty)m_Clan.difficulty}";
        var answer = OfflineLogic.PayExpeditionChest(
            claim, m_Rewards[claim.chest], $"{kind}_reward", new Dictionary<string, string> { [$"{kind}_chest"] = chest });
        Claiming.Show(answer).Forget("Showing an expedition's chest");
    }
}
