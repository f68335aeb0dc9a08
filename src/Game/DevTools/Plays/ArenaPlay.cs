using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>A match of the arena, from its launcher to its result.</summary>
public sealed class ArenaPlay : BattlePlay
{
    readonly List<double> m_RoundSeconds = [];
    readonly Dictionary<PerkType, float> m_Damage = [], m_RivalDamage = [];
    float m_LastTime;

    protected override string Kind => "arena:1..5 [--mirror [--rival-power SHARE]]";

    protected override int? UsualReach => 6;

    protected override float LongestRun => 10 * 60;

    protected override bool IsOver => UIArenaMatchComplete.IsOpen;

    static InGameManager Manager => InGameManager.getInstance();

    static SceneArenaMode? Match => InGameManager.Battle as SceneArenaMode;

    protected override async Task Launch()
    {
        await OpenHome();
        RunData.m_ArenaOpponentData = ArenaMirror.Of("Mirror");
        SceneArenaMode.Open(fromTut: false);
        await Later.Until(() => Match is { m_IsStartMission: true });
        Manager.m_ListHeroParty.ForEach(hero => hero.m_OnHurt += (hit, _) => Count(m_RivalDamage, hit));
        Match!.m_ListOpponentsParty.ForEach(hero => hero.m_OnHurt += (hit, _) => Count(m_Damage, hit));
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
        line["damage"] = Sum(m_Damage);
        line["rival_damage"] = Sum(m_RivalDamage);
    }

    /// <summary>What names no perk comes from pets, burns and the like.</summary>
    static void Count(Dictionary<PerkType, float> dealt, DamModel hit) =>
        dealt[hit.m_PerkUsed] = dealt.GetValueOrDefault(hit.m_PerkUsed) + hit.m_Dam;

    static Dictionary<string, long> Sum(Dictionary<PerkType, float> dealt) => dealt
        .OrderByDescending(entry => entry.Value)
        .ToDictionary(entry => entry.Key == PerkType.None ? "others" : $"{entry.Key}", entry => (long)entry.Value);

    /// <summary>Attack and health count alike for power.</summary>
    static void Scale(HeroController hero, float share)
    {
        var stats = hero.Original.Clone();
        stats.m_HP *= share;
        stats.m_Dmg *= share;
        hero.SetHeroData(stats, isInGame: false);
    }
}
