namespace Gildrun.Battle.Run;

/// <summary>The kinds of battle; the numbers are stored with a saved run.</summary>
public enum GameMode
{
    StoryMode = 0,
    ClanBattle_Normal = 1,
    DailyChallenge = 2,
    BossRaid = 3,
    Arena = 4,
    Challenge = 5,
    GoldRush = 6,
    TrialMode = 7,
    Endless = 8,
    Event = 9,
    ClanBattle_Boss = 10,
    EndlessEvent = 11,
}
