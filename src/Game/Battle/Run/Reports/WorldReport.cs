/*
 * Builds the start, win and loss reports of a world's run on top of MatchReport. Begin writes the
 * keys that all three share, and OfEnd adds what a win and a loss have in common; each call
 * appends to the same payload, so moving a call moves its keys. Most stats go out as three values:
 * the first, a middle one and the current one.
 */
using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>Describes a world's run, its hero and his growth: as it starts, is won or is lost.</summary>
public static class WorldReport
{
    const int UsualRoomSeconds = 60;
    const string BossSeparator = "_";

    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>
    /// Nothing has changed yet at the start, so the same value fills all three places, and the
    /// level is 0.
    /// </summary>
    public static MatchReport OfStart(InGameBase battle)
    {
        var hero = battle.m_Hero.m_HeroData;
        return Begin(battle, level: 0)
            .Add("hp", hero.m_HP, hero.m_HP, hero.m_HP)
            .Add("dmg", hero.m_Dmg, hero.m_Dmg, hero.m_Dmg)
            .Add("crit_rate", hero.m_CritChance, hero.m_CritChance, hero.m_CritChance)
            .Add("crit_dmg", hero.m_Crit, hero.m_Crit, hero.m_Crit)
            .Add("move_speed", hero.m_MoveSpeed, hero.m_MoveSpeed, hero.m_MoveSpeed)
            .Add("atk_speed", hero.m_Stat_CooldownReduction)
            .PlayCount()
            .Equipment(withPets: false);
    }

    public static MatchReport OfWin(InGameBase battle) => OfEnd(battle, MatchStatusType.Win, battle.m_Hero.Original.m_MoveSpeed);

    public static MatchReport OfLoss(InGameBase battle)
    {
        int rounds = battle.m_MissionController.RoundCount;
        // The rounds before the current one read 0 and later ones 100: with five rounds, the third
        // being fought and its boss at half health, hp_boss is "0_0_50_100_100".
        return OfEnd(battle, MatchStatusType.Lose, battle.m_Hero.m_MoveSpeed)
            .Add("process_completed", FormattableString.Invariant($"{100 * Completed(battle)}%"))
            .Bosses(rounds, battle.m_MissionController.currentRound, BossSeparator, "hp_boss");
    }

    static MatchReport Begin(InGameBase battle, int level) => MatchReport.Of(battle)
        .Add("game_mode", RunData.m_GameMode)
        .Add("chapter_id", RunData.m_CurWorld)
        .RunId()
        .Add("hero", battle.m_Hero.m_HeroData.m_NameCode)
        .Add("level", level)
        .Add("account_level", DBHelper.CurrentGameData.level)
        .Add("hero_level", battle.m_Hero.m_HeroData.m_Level);

    static MatchReport OfEnd(InGameBase battle, MatchStatusType result, float firstSpeed)
    {
        var (first, now) = (battle.m_Hero.Original, battle.m_Hero.m_HeroDataCurrent);
        // Only health has a middle value of its own, from m_HeroData; the other stats repeat the
        // current one. PlayCount adds this run's result to the stored counts, so three stored wins
        // go out as four after a win.
        return Begin(battle, RunData.m_Level)
            .Add("hp", first.m_HP, battle.m_Hero.m_HeroData.m_HP, now.m_HP)
            .Add("dmg", first.m_Dmg, now.m_Dmg, now.m_Dmg)
            .Add("crit_rate", first.m_CritChance, now.m_CritChance, now.m_CritChance)
            .Add("crit_dmg", first.m_Crit, now.m_Crit, now.m_Crit)
            .Add("move_speed", firstSpeed, now.m_MoveSpeed, now.m_MoveSpeed)
            .Add("revive_count", RunData.m_CountSaveMe)
            .PlayCount(result)
            .EquipmentOneByOne()
            .PerksOneByOne();
    }

    /// <summary>
    /// A share, which the caller turns into per cent. A raid asks its rules; other modes divide the
    /// timer by the mission's length, or by 60 when it has none: 45 seconds then give 0.75, sent as
    /// "75%".
    /// </summary>
    static float Completed(InGameBase battle) => RunData.Rules is BossRaidRules
        ? RunData.Rules.Progress(battle)
        : battle.GetTimer() / (battle.m_CurMission.m_TimeMode.Seconds() ?? UsualRoomSeconds);
}
