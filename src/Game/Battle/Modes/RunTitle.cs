using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>What a run is called on its screens.</summary>
static class RunTitle
{
    /// <summary>The name of the mode, or the number and name of the chapter.</summary>
    public static string Of(GameMode mode, int world) => mode switch
    {
        GameMode.GoldRush => LanguageUtils.GetLocalizeShort("Ingame/gold_rush"),
        GameMode.DailyChallenge => LanguageUtils.GetLocalizeShort("GameFeatures/DailyChallenge"),
        GameMode.Event => LanguageUtils.GetLocalizeShort("GameFeatures/Event"),
        GameMode.Endless => LanguageUtils.GetLocalizeShort("GameFeatures/EndlessMode"),
        GameMode.BossRaid => LanguageUtils.GetLocalizeShort("Ingame/boss_raid"),
        GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss => LanguageUtils.GetLocalizeShort("Ingame/clan_battle"),
        _ when world > 0 && LanguageUtils.FindTerm($"Home/WORLD_{world}") is { } name => $"{world}. {name}",
        _ => $"{LanguageUtils.GetLocalizeShort("Ingame/text_chapter")} {world}",
    };
}
