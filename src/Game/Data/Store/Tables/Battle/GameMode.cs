namespace Gildrun.Data;

/// <summary>The kinds of battle; the numbers are stored with a saved run.</summary>
public enum GameMode
{
    StoryMode = 0,

    /// <summary>A stage of the clan's expedition.</summary>
    ClanBattle_Normal = 1,

    DailyChallenge = 2,
    BossRaid = 3,
    Arena = 4,

    /// <summary>What the player reads as a trial: a story world with hardships.</summary>
    Challenge = 5,

    /// <summary>The gold mine.</summary>
    GoldRush = 6,

    /// <summary>A free run with a hero or a piece on loan.</summary>
    TrialMode = 7,

    /// <summary>The endless tower.</summary>
    Endless = 8,

    /// <summary>A battle of the festival, or a dungeon.</summary>
    Event = 9,

    /// <summary>The dragon at the end of the clan's expedition.</summary>
    ClanBattle_Boss = 10,

    /// <summary>An event's long night.</summary>
    EndlessEvent = 11,
}

/// <summary>What a battle asks of the hero: to survive, to guard a target, or to beat bosses.</summary>
public enum PlayType
{
    Standard = 0,
    Defense = 1,
    BossSlayer = 2,
}

/// <summary>The difficulty of an event's or a clan's run.</summary>
public enum EventDifficult { Easy, Normal, Hard }

/// <summary>The kinds of map from which an endless run draws its rounds.</summary>
public enum MissionType { StoryMode, GoldRush, DailyChallenge, Endless }

/// <summary>How long a battle lasts.</summary>
public enum TimeMode { None = -1, Minutes15, Minutes8, Minutes3, Minutes6, Minutes9, Other = 100 }
