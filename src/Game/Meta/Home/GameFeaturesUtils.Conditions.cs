/*
 * Decides whether a player meets the condition of a feature, from level, best world, play count
 * and saved records. One switch maps features to small local checks, which compare the player with
 * thresholds from the config and hand over a usual value for each. Mini events take their
 * condition from their own config row instead. Some arms call IsUnlockedFeature, so they wait
 * until another feature is really unlocked, not just until its condition is met.
 */
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Services;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Meta.Home;

// What a player has to reach for each feature.
public static partial class GameFeaturesUtils
{
    const int FirstChapter = 1;

    /// <summary>Whether the player has met the condition; the feature may still wait for its announcement.</summary>
    public static bool CanUnlockFeature(GameFeature feature) => CanUnlockFeature(feature, PlayerProgress.Read());

    /// <summary>
    /// The given player settles only part of the answer: arms such as Loadout, ChapterChest and
    /// DailyChallenge read the saved data directly, so a PlayerProgress made up by a caller does
    /// not change them.
    /// </summary>
    public static bool CanUnlockFeature(GameFeature feature, PlayerProgress player)
    {
        // Pairs from Runs are matched exactly: ChapterChest holds at one win and no loss, and no
        // longer at two wins. A feature without an arm counts as met.
        return feature switch
        {
            ChallengeMode => Cleared("challenge_mode", 2),
            GameFeature.Shop => Level("shop", 2) && (Runs(FirstChapter) is (1, 0) || player.PlayCount > 1),
            Loadout => DBHelper.GetList<DBPlayerEquipmentItem>().Count > 0,
            Talent => Level("talent", 2),
            PiggyBank => Level("piggy_bank", 4),
            BattlePass => BattlePassUtils.GetRunningSeason().found && Level("battle_pass", 6),
            BeginnerChallenge => Level("beginner_challenge", 2) && Played("beginner_challenge", 3) && Reached("beginner_challenge", 2),
            DailyMission => Level("daily_mission", 2) && Played("daily_mission", 2),
            GrowthFund => Level("growth_fund", 5) && Cleared("growth_fund", 3),
            SeasonEvent => Level("season_event", 5) && Reached("season_event", 2),
            DailyEvent => Level("daily_event", 2) && Cleared("daily_event", 1),
            DailyReward => Level("daily_reward", 2) && player.PlayCount > 2,
            MonthlyCard => Level("monthly_card", 3),
            Friends => Level("friend", 10) && Reached("friend", 11),
            DailyChallenge => HasTriedDailyChallengeChapter(),
            Patrol => Level("patrol", 3),
            QuickPatrol => Level("quick_patrol", 4),
            ChapterChest => Runs(FirstChapter) is (1, 0),
            PlayStory => Runs(FirstChapter) is (0, 1),
            GoldMine => Level("gold_mine", 3),
            BossRaid => Cleared("boss_raid", 4),
            AdRewards => Level("ad_reward", 3) && DBHelper.State.ComparePlayCountByLevel(Threshold("ad_reward_level", 3), 1)
                && MonetizationManager.EnableAdsRewards(),
            RemoveAds => Level("remove_ad", 3),
            FirstPurchaseReward => Level("first_purchase_reward", 4),
            FirstDailyRuby => player.PlayCount > 2,
            LimitedOffer => Level("limited_offer", 3) && IsUnlockedFeature(GameFeature.Shop),
            Alchemy => DBHelper.GetListPlayerAlchemyItems().Count > 0,
            InviteFriend => Level("invite_friend", 10) && Reached("invite_friend", 4),
            EndlessMode => Level("endless", 10) && Reached("endless", 5),
            Monopoly or WhackAMole or BounceWick or Graveyard => IsUnlockedFeature(DailyEvent) && MeetsMiniEvent(feature, player),
            Clan => Level("clan", 10) && Reached("clan", 11),
            Pet => Level("pet", 0) && Reached("pet", 4),
            Arena => Level("arena", 0) && Reached("arena", 5),
            TimeTrial => player.Level > 1 && player.BestWorld >= Threshold("time_trial", 3) && TimeTrialUtils.IsOffered,
            _ => true,
        };

        bool Level(string name, int usual) => player.Level >= Threshold($"{name}_level", usual);
        bool Reached(string name, int usual) => player.BestWorld >= Threshold($"{name}_chapter", usual);
        // Shares its config key with Reached but is strict: at a threshold of 4, Reached passes
        // from best world 4 and Cleared from 5. Swapping one for the other moves the condition by
        // a world.
        bool Cleared(string name, int usual) => player.BestWorld > Threshold($"{name}_chapter", usual);
        bool Played(string name, int usual) => player.PlayCount >= Threshold($"{name}_play_count", usual);
    }

    /// <summary>
    /// Adds the common prefix, so Level("shop", 2) ends up reading unlock_feature_shop_level.
    /// </summary>
    static int Threshold(string name, int usual) => DBHelper.GetConfigInt($"unlock_feature_{name}", usual);

    static (int Won, int Lost) Runs(int chapter)
    {
        var record = DBHelper.State.GetGamePlayCount(GameMode.StoryMode, chapter);
        return (record.m_WinCount, record.m_LoseCount);
    }

    static bool HasTriedDailyChallengeChapter()
    {
        // Lost runs count too: with the usual values, a single defeat in chapter 2 gives 0 + 1 >=
        // 1 and is enough.
        var (won, lost) = Runs(Threshold("daily_challenge_play_chapter", 2));
        return won + lost >= Threshold("daily_challenge_play_chapter_count", 1);
    }

    /// <summary>
    /// The key is in lower case without separators inside the name, as in mini_event_whackamole. A
    /// missing row, or a condition other than these two, sets no further demand.
    /// </summary>
    static bool MeetsMiniEvent(GameFeature feature, PlayerProgress player) =>
        DBHelper.GetMiniEventConfigByNameCode($"mini_event_{feature}".ToLowerInvariant()) switch
        {
            { mini_event_cond: "Level" } row => player.Level >= row.cond_value,
            { mini_event_cond: "Chapter" } row => player.BestWorld >= row.cond_value,
            _ => true,
        };
}
