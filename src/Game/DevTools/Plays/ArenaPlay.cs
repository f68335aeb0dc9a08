using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>A match of the arena, from its launcher to its result.</summary>
public sealed class ArenaPlay : BattlePlay
{
    readonly List<double> m_RoundSeconds = [];
    float m_LastTime;

    protected override string Kind => "arena:1..5 [--mirror [--rival-power SHARE]]";

    protected override int? UsualReach => 6;

    protected override float LongestRun => 10 * 60;

    protected override bool IsOver => UIArenaMatchComplete.IsOpen;

    static SceneArenaMode? Match => InGameManager.Battle as SceneArenaMode;

    protected override async Task Launch()
    {
        await OpenHome();
        RunData.m_ArenaOpponentData = ArenaMirror.Of("Mirror");
        SceneArenaMode.Open(fromTut: false);
        await Later.Until(() => Match is { m_IsStartMission: true });
        if (Arguments.Number("rival-power", 1f) is not 1 and var share) Match!.m_ListOpponentsParty.ForEach(hero => Scale(hero, share));
    }

    protected override void OnFrame(InGameBase battle)
    {
        if (battle.m_Timer < m_LastTime) m_RoundSeconds.Add(Math.Round(m_LastTime, 1));
        m_LastTime = battle.m_Timer;
    }

    protected override void Report(LastLine line)
    {
        if (Match is not { } match || RunData.m_ArenaOpponentData is not { } rival) return;

        m_RoundSeconds.Add(Math.Round(m_LastTime, 1));
        line["rival"] = rival.username;
        line["rival_power"] = (long)rival.total_power;
        line["score"] = $"{match.score_team_A}:{match.score_Team_B}";
        line["round_seconds"] = m_RoundSeconds;
        line["perks"] = match.player_perk.ConvertAll(perk => $"{perk.m_PerkName}");
        line["rival_perks"] = match.enemy_perk.ConvertAll(perk => $"{perk.m_PerkName}");
    }

    /// <summary>Attack and health count alike for power.</summary>
    static void Scale(HeroController hero, float share)
    {
        var stats = hero.Original.Clone();
        stats.m_HP *= share;
        stats.m_Dmg *= share;
        hero.SetHeroData(stats, isInGame: false);
    }
}
