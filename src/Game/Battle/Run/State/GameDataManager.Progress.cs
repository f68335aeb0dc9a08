/*
 * Adds up the EXP, coins and event tokens of a run and turns EXP into levels, one at a time. Once
 * the EXP reaches the threshold, a delayed m_OnLevelUp goes out; the popup queue later calls
 * m_DoLevelUp, and DoLevelUp pays for the level. CheckLevelUp must follow it, to announce the next
 * level or clear isLevelingUp, because new EXP announces nothing while that flag stands. Coins and
 * tokens are summed as fractions and copied into m_GameReward as whole numbers.
 */
using System.Globalization;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// EXP, levels, and what the hero picks up for the result.
public sealed partial class GameDataManager
{
    // The bar is seen full for a moment before the level-up comes.
    const float FirstLevelUpDelay = 0.25f;
    const float NextLevelUpDelay = 0.15f;
    const float BarRefreshDelay = 0.15f;
    const float HeldBackRetry = 0.25f;

    public int m_Level = 1;
    public int m_MinIngameLevel = 1, m_MaxIngameLevel = 1;
    public float m_InGameEXP;
    public float m_EXPToLevelUp = 100;
    public bool isMaxLevel, isLevelingUp;
    public float m_CoinCollected, _EventItemCollected;
    public OfferData m_GameReward = new();

    public Action<float>? m_OnUpdateCoin, m_OnUpdateEventToken;
    public Action? m_OnUpdateEXP;
    public Action<int>? m_OnUpdateLevelText;

    /// <summary>A level-up is due: the scene queues its popup.</summary>
    public Action<int>? m_OnLevelUp;

    /// <summary>The level-up's turn has come: the scene opens the choice of perks.</summary>
    public Action? m_DoLevelUp;

    public void CollectInGameEXP(float exp)
    {
        if (isMaxLevel) return;

        m_InGameEXP += WithBonus(exp, HeroStats?.m_Stat_BonusEXP ?? 0);
        if (!isLevelingUp && m_InGameEXP >= m_EXPToLevelUp) AnnounceLevelUp(FirstLevelUpDelay);
        m_OnUpdateEXP?.Invoke();
    }

    /// <summary>Collects after a delay, and not before the perk popup that is then open has closed.</summary>
    public void CollectInGameEXP(float exp, float delay) => Run(ICollectEXP(exp, delay));

    /// <summary>Takes one level; the scene calls it when the perk is chosen.</summary>
    public void DoLevelUp()
    {
        // The old threshold is paid before the new one is looked up, so the surplus carries over:
        // 250 EXP against 100 leaves 150 towards the next level.
        m_InGameEXP = MathF.Max(0, m_InGameEXP - m_EXPToLevelUp);
        isMaxLevel = ++m_Level >= m_MaxIngameLevel;
        // At the last level the threshold becomes 0, which CalcEXPPercent has to replace before it
        // divides.
        m_EXPToLevelUp = isMaxLevel ? 0 : EXPOfNextLevel();
        GameTracking.TrackCoreLevel(DBHelper.GetGameData(), m_Level);
        m_OnUpdateLevelText?.Invoke(m_Level);
        LogLevelUp();
        CallFunc(BarRefreshDelay, isRealTime: true, () => m_OnUpdateEXP?.Invoke());
    }

    /// <summary>Goes on to the next level-up while the EXP lasts.</summary>
    public void CheckLevelUp()
    {
        if (isMaxLevel) return;

        if (m_InGameEXP >= m_EXPToLevelUp) AnnounceLevelUp(NextLevelUpDelay);
        else isLevelingUp = false;
    }

    /// <summary>
    /// A fraction, not a percentage: 50 of 200 gives 0.25, and EXP that still waits for its
    /// level-up gives more than 1.
    /// </summary>
    public float CalcEXPPercent()
    {
        if (m_EXPToLevelUp <= 0) m_EXPToLevelUp = 1;
        return m_InGameEXP / m_EXPToLevelUp;
    }

    /// <summary>
    /// With the default bounds of 2 and 60, level 1 becomes 2 and level 61 becomes 60.
    /// </summary>
    public int GetNormalizedIngameLevel(int level) => Math.Min(Math.Max(level, m_MinIngameLevel), m_MaxIngameLevel);

    public void CollectCoin(float coinValue)
    {
        m_CoinCollected += WithBonus(coinValue, HeroStats is { } stats ? stats.m_Stat_BonusGold + stats.m_Stat_BonusGoldEquipment : 0);
        // Cut from the running total and not from each pickup, so fractions add up: twice 0.6
        // makes 1 gold, not 0.
        m_GameReward.gold = (int)m_CoinCollected;
        m_OnUpdateCoin?.Invoke(m_CoinCollected);
        InGameManager.Hero?.OnHeroCollectGold();
    }

    public void CollectEventToken(float eventToken)
    {
        _EventItemCollected += eventToken;
        m_GameReward.season_event_token = (int)_EventItemCollected;
        m_OnUpdateEventToken?.Invoke(_EventItemCollected);
    }

    public void CollectOffer(OfferData offerData) => m_GameReward.AddOffer(offerData);

    static HeroModel? HeroStats => InGameManager.Hero?.m_HeroDataCurrent;

    /// <summary>
    /// The bonus is a share of the amount: 0.2 on 50 gives 60. A negative bonus takes nothing away
    /// from a gain.
    /// </summary>
    static float WithBonus(float amount, float bonus) => amount + MathF.Max(0, bonus * amount);

    float EXPOfNextLevel() => DBHelper.GetEXPIngameOfLevel(GetNormalizedIngameLevel(m_Level + 1), IsEndless);

    void AnnounceLevelUp(float delay)
    {
        // Set now and not when the delay ends, so that EXP gained in between cannot announce the
        // same level twice.
        isLevelingUp = true;
        CallFunc(delay, isRealTime: false, () => m_OnLevelUp?.Invoke(m_Level));
    }

    IEnumerator<Wait> ICollectEXP(float exp, float delay)
    {
        yield return Wait.Seconds(delay);
        while (InGameManager.IS_SHOWING_POPUP_PERK) yield return Wait.Seconds(HeldBackRetry);
        // The EXP bonus is worked out only here, from the hero's stats on arrival.
        CollectInGameEXP(exp);
    }

    void ResetProgress()
    {
        m_Level = 1;
        m_InGameEXP = m_CoinCollected = _EventItemCollected = 0;
        isLevelingUp = isMaxLevel = false;
        m_MaxIngameLevel = DBHelper.GetConfigInt("level_ingame_max", 60);
        m_MinIngameLevel = DBHelper.GetConfigInt("level_ingame_min", 2);
        // Must come after the level and its bounds, since the lookup reads all three.
        m_EXPToLevelUp = EXPOfNextLevel();
        m_GameReward = new();
    }

    void LogLevelUp()
    {
        var battle = InGameManager.Battle;
        bool fighting = battle is { m_IsFightingBoss: true };
        int rounds = battle?.m_MissionController?.RoundCount ?? 0;
        float progress = battle?.GetProgress() ?? 0;
        float bossHealth = fighting ? battle?.GetBossHPRatio() * 100 ?? 0 : 100;
        float bossTime = fighting ? Clock.Time - m_TimeBossAppear : 0;

        QLGameLog.LogEvent(
            QLGameLogCode.level_up_in_game,
            ("level", m_Level), ("game_mode", m_GameMode.ToString()), ("chapter_id", $"{m_CurWorld}"), ("run_id", m_RunID),
            ("hero", m_CurHero?.m_NameCode ?? ""), ("hero_level", $"{m_CurHero?.m_Level}"),
            ("process_completed", FormattableString.Invariant($"{progress * 100}%")),
            ("hp_boss", PerRound(_ => 0, bossHealth, 100)),
            ("boss_time", PerRound(m_TimeBossFought.ElementAtOrDefault, bossTime, 0)));

        // One value per round, joined by underscores, with rounds counted from 0: in the second of
        // three rounds, with the boss at 40 percent, hp_boss reads 0_40_100. With no rounds the
        // text is empty.
        string PerRound(Func<int, float> past, float now, float coming) => string.Join('_', Enumerable.Range(0, rounds)
            .Select(round => round < m_CurRound ? past(round) : round == m_CurRound ? now : coming)
            .Select(value => value.ToString(CultureInfo.InvariantCulture)));
    }
}
