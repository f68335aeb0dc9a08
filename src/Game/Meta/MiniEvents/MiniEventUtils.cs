using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Knows which mini events run, opens their runs, and counts the player's deeds toward their quests.</summary>
public static partial class MiniEventUtils
{
    /// <summary>The events that have a game.</summary>
    public static IReadOnlyList<MiniEventType> Games { get; } =
        [MiniEventType.Monopoly, MiniEventType.WhackAMole, MiniEventType.BounceWick, MiniEventType.Graveyard];

    public static string GetMiniEventNameCode(MiniEventType type) => $"mini_event_{type}".ToLowerInvariant();

    public static GameFeature GetFeature(MiniEventType type) => Enums.Named($"{type}", GameFeature.None);

    /// <summary>The term of its name.</summary>
    public static string GetPlace(MiniEventType type) => $"GameFeatures/{GetFeature(type)}";

    /// <summary>A first run that began while the clock was ahead goes on until its end: nothing else would come before that.</summary>
    public static bool CheckMiniEventAvailable(MiniEventType type) =>
        DBHelper.State.mini_event_time.TryGetValue(GetMiniEventNameCode(type), out var window)
        && MyTimeManager.Now <= window.Start + window.Length;

    /// <summary>The days for which an event rests after a run; below 1 it never comes again.</summary>
    public static int GetMiniEventReopenTime() => DBHelper.GetConfigInt("mini_event_reopen_time_in_days", 3);

    /// <summary>Whether a new run may begin now.</summary>
    public static bool CheckCanReopenMiniEvent(MiniEventType type)
    {
        if (!DBHelper.State.mini_event_time.TryGetValue(GetMiniEventNameCode(type), out var window)) return true;

        int rest = GetMiniEventReopenTime();
        return rest >= 1 && MyTimeManager.Now >= window.Start + window.Length + TimeSpan.FromDays(rest);
    }

    /// <summary>Brings an event up to date: begins its next run if it is due, and its day. Answers whether it runs.</summary>
    /// <remarks>By the server's time only, or a device that is set ahead would put an event off for as long.</remarks>
    public static bool Attend(MiniEventType type)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GetFeature(type))) return false;

        if (MyTimeManager.getInstance().GetTimeNow().isServerTime)
        {
            TakeBackRun(type);
            if (Owes(type)) OfflineLogic.LeaveMiniEvent(type);
            if (!CheckMiniEventAvailable(type) && CheckCanReopenMiniEvent(type)) SetActiveEvent(type);
            DBHelper.CheckDailyLoginMiniEvent(type);
        }
        return CheckMiniEventAvailable(type);
    }

    /// <summary>Begins a new run, with a fresh record and a fresh game.</summary>
    public static void SetActiveEvent(MiniEventType type)
    {
        string code = GetMiniEventNameCode(type);
        int minutes = MyUtils.ParseTime(DBHelper.GetMiniEventConfigByNameCode(code)?.mini_event_duration);
        if (minutes == 0) return;

        OfflineLogic.Leave(GetPlace(type), MiniEventQuestBook.Of(type).TakePrizes());
        KeepRun(type);
        DBHelper.State.mini_event_data[code] = new MiniEventData();
        DBHelper.State.mini_event_time[code] = (MyTimeManager.Now, TimeSpan.FromMinutes(minutes));
        ActiveEvent(type);
        DBHelper.SaveGameData();
    }

    /// <summary>Gives the event's game its state of the first day; the caller saves.</summary>
    public static void ActiveEvent(MiniEventType type)
    {
        var state = DBHelper.State;
        switch (type)
        {
            case MiniEventType.Monopoly:
                state.mini_event_monopoly_data = new MonopolyData();
                break;
            case MiniEventType.WhackAMole:
                state.mini_event_whackamole_data = new WhackAMoleData();
                break;
            case MiniEventType.BounceWick:
                state.mini_event_bouncewick_data = new BounceWickData();
                break;
            case MiniEventType.Graveyard:
                state.BeginGraveyard();
                CastleGraveyardUtils.ReadyTools();
                break;
        }
    }

    /// <summary>When the latest run began, by which a page knows that there is a new one.</summary>
    public static DateTime GetStart(MiniEventType type) => DBHelper.State.mini_event_time.GetValueOrDefault(GetMiniEventNameCode(type)).Start;

    /// <summary>The seconds until the run ends, or 0.</summary>
    public static double GetSecondsLeft(MiniEventType type) =>
        DBHelper.State.mini_event_time.TryGetValue(GetMiniEventNameCode(type), out var window)
            ? Math.Clamp((window.Start + window.Length - MyTimeManager.Now).TotalSeconds, 0, window.Length.TotalSeconds)
            : 0;

    /// <summary>The rolls or matches that are left today, however they are paid. Only the dice and the thieves know such a limit.</summary>
    public static int GetPlaysLeft(MiniEventType type) =>
        Math.Max(0, DBHelper.GetConfigInt("mini_event_max_daily_spin", 100) - (GetRecord(type)?.today_play ?? 0));

    public static int GetMiniEventDailyAdPlay() => DBHelper.GetConfigInt("mini_event_ad_play", MiniEventData.UsualAdPlays);

    /// <summary>Whether the player has bought double score for this run.</summary>
    public static bool IsBoughtX2MiniEventOffer(MiniEventType type) => GetRecord(type)?.buy_x2_offer > 0;

    /// <summary>The record of the latest run; null before the first.</summary>
    public static MiniEventData? GetRecord(MiniEventType type) => DBHelper.State.mini_event_data.GetValueOrDefault(GetMiniEventNameCode(type));

    /// <summary>What a play of its game costs.</summary>
    public static int GetTokens(MiniEventType type) => type switch
    {
        MiniEventType.Monopoly => DBHelper.State.mini_event_monopoly_data.mini_event_monopoly_token,
        MiniEventType.WhackAMole => DBHelper.State.mini_event_whackamole_data.mini_event_whackamole_token,
        MiniEventType.BounceWick => DBHelper.State.mini_event_bouncewick_data.mini_event_bouncewick_token,
        MiniEventType.Graveyard => DBHelper.State.graveyard_pickaxe,
        _ => 0,
    };

    /// <summary>Whether something waits for the player in a game: a quest, a prize or a play.</summary>
    public static bool Calls(MiniEventType type) => CanClaimAnyQuest(type) || GameCalls(type);

    /// <summary>The same without the quests. The digging board has prizes for its tools in place of chests.</summary>
    public static bool GameCalls(MiniEventType type) => CanClainAnyRewardChest(type) || HasAnyToken(type)
        || type == MiniEventType.Graveyard && CheckMiniEventAvailable(type) && CastleGraveyardUtils.CanGetProgressReward();

    public static bool HasAnyToken(MiniEventType type) => CheckMiniEventAvailable(type) && GetTokens(type) > 0 && GetPlaysLeft(type) > 0;

    /// <summary>Whether a chest of the event's bar is ready.</summary>
    public static bool CanClainAnyRewardChest(MiniEventType type) => CheckMiniEventAvailable(type) && GetReadyChests(type).Count > 0;

    /// <summary>Whether a run is over in which the player has won prizes that he did not pick up.</summary>
    public static bool Owes(MiniEventType type) => GetRecord(type) is not null && !CheckMiniEventAvailable(type)
        && (GetReadyChests(type).Count > 0 || type == MiniEventType.Graveyard
            && (CastleGraveyardUtils.CanGetProgressReward() || OfflineLogic.GetGraveyardGateRewardLeft() is not null));

    /// <summary>The chests of the event's bar that are reached and still closed.</summary>
    public static List<DBMiniEventReward> GetReadyChests(MiniEventType type)
    {
        int points = DBHelper.GetPlayerMiniEventRewardPoint(type);
        return GetProgressRewards(type).FindAll(row => row.goal <= points && !DBHelper.IsMiniEventRewardChestClaim(type, row.index));
    }

    /// <summary>The game whose tokens a row of the shop sells; its limit is for one run.</summary>
    public static MiniEventType? OfOffer(DBShopItem item) =>
        Games.Where(type => item.category == $"{type}Offers").Select(type => (MiniEventType?)type).FirstOrDefault();

    /// <summary>The chests of the event's bar; its other rewards belong to the game.</summary>
    public static List<DBMiniEventReward> GetProgressRewards(MiniEventType type) => DBHelper.GetListMiniEventRewards(GetMiniEventNameCode(type))
        .FindAll(row => row.category.Equals(nameof(MiniEventRewardCategory.Progress), StringComparison.OrdinalIgnoreCase));
}
