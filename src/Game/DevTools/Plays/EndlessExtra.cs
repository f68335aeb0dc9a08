/*
 * Follows a climb of the endless tower and, with --bot, keeps the heroes fresh. Watch books swaps,
 * tower damage, time and memory as the floors pass, Steers taps the key of a rested hero when the
 * current one is weak, and Report writes the sums. In other battles Scene is null, m_Floor stays 0
 * and nothing is reported.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;

namespace Gildrun.DevTools;

/// <summary>
/// Of a climb of the endless tower: how far, by whom, with what help of the tower, and in how much memory. The bot swaps tired heroes.
/// </summary>
public sealed class EndlessExtra : BattleExtra
{
    /// <summary>
    /// The gap between the two keeps a hero who has just been called from counting as tired at
    /// once.
    /// </summary>
    const float Tired = 0.4f, Rested = 0.5f;
    const double Megabyte = 1024 * 1024;

    readonly SortedDictionary<int, double> m_MemoryByFloor = [];
    readonly Dictionary<int, double> m_SecondsByFloor = [];
    HeroController? m_InPlay;
    bool m_HasBot;
    int m_Swaps, m_Floor;
    float m_Damage;

    static GameDataManager Run => GameDataManager.getInstance();

    static SceneEndlessMode? Scene => InGameManager.Battle as SceneEndlessMode;

    public override void Prepare(Arguments arguments) => m_HasBot = arguments.Has("bot");

    public override void Watch()
    {
        if (Scene is not { MISSION_STARTED: true, IS_ENDED_GAME: false } scene) return;

        // The first hero seen is no swap, hence the check for null.
        if (m_InPlay is not null && m_InPlay != InGameManager.Hero) m_Swaps++;
        m_InPlay = InGameManager.Hero;
        // When no tower is found the last known damage is kept.
        m_Damage = SceneObject.FindAll<EndlessTower>().FirstOrDefault()?.DamageDealt ?? m_Damage;
        // Overwritten each frame until m_Floor changes, so the value that remains is the floor's
        // end, transition included. Key 0 takes the first frames, before a floor is known.
        m_SecondsByFloor[m_Floor] = scene.m_Timer;
        // Rounds count from 0 and floors from 1. A new floor is booked once, after the transition
        // is over.
        if (scene.m_MissionController.currentRound + 1 == m_Floor || InGameManager.IS_ENDLESS_TRANSITIONING) return;

        m_Floor = scene.m_MissionController.currentRound + 1;
        // A forced collection leaves out garbage that is merely waiting, but it is slow, so it
        // runs once a floor.
        m_MemoryByFloor[m_Floor] = Math.Round(GC.GetTotalMemory(forceFullCollection: true) / Megabyte, 1);
    }

    /// <summary>Calls another by his key, when the one in play has lost too much.</summary>
    public override bool Steers()
    {
        // Without a hero the comparison is false, and its negation leaves here too.
        if (!m_HasBot || Scene is not { TakesPresses: true } || !(InGameManager.Hero?.GetHeroHPRatio() < Tired)) return false;

        var team = SceneObject.FindAll<HeroTeamController>().FirstOrDefault()?.Buttons ?? [];
        for (int place = 0; place < team.Count; place++)
        {
            if (team[place] is not { IS_USING: true, currentState: BtnHeroState.CAN_SELECT, hero: { } hero }) continue;
            if (hero.GetHeroHPRatio() < Rested) continue;
            // The keys follow the places: the third button, place 2, gives D3.
            Controls.Tap(Key.D1 + place);
            break;
        }
        return false;
    }

    public override void Report(LastLine line)
    {
        if (m_Floor == 0) return;

        // The sum is taken before the ??, so without a scene the last booked floor stands in.
        line["floor"] = Scene?.m_MissionController.currentRound + 1 ?? m_Floor;
        line["swaps"] = m_Swaps;
        line["gems"] = Run.m_ATK_Gem + Run.m_ATK_Speed_Gem + Run.m_CritRate_Gem + Run.m_CritDmg_Gem;
        line["tower_damage"] = (long)m_Damage;
        line["memory_mb"] = m_MemoryByFloor;
        line["floor_ends_at"] = m_SecondsByFloor.Where(floor => floor.Key > 0).Select(floor => (int)floor.Value).ToArray();
    }
}
