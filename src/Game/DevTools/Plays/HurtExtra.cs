/*
 * Sums the damage the hero takes by enemy and by means, and can keep him alive. Begin hooks Book
 * to the hero's hurt event, Book adds up each hit, and Report lists the sums from the largest
 * down. With --immortal both Watch and Book refill his health.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>Books what hurts the hero; with --immortal he feels all of it, and never falls.</summary>
public sealed class HurtExtra : BattleExtra
{
    readonly Dictionary<(string? Enemy, string? Means), float> m_Damage = [];
    bool m_IsImmortal;

    public override string Options => "[--immortal]";

    public override void Prepare(Arguments arguments) => m_IsImmortal = arguments.Has("immortal");

    /// <summary>
    /// Without a hero at this point nothing is hooked, and the list stays empty.
    /// </summary>
    public override void Begin() => InGameManager.Hero?.m_OnHurt += Book;

    public override void Watch()
    {
        if (m_IsImmortal) Refill();
    }

    /// <summary>
    /// Trim removes the blank left when only one half of the key is known.
    /// </summary>
    public override void Report(LastLine line) => line["hurt_by"] = m_Damage
        .OrderByDescending(taken => taken.Value)
        .ToDictionary(taken => $"{taken.Key.Enemy} {taken.Key.Means}".Trim(), taken => (long)taken.Value);

    static string NameOf(SceneObject thing) => thing.Template?.Name ?? thing.Name;

    static void Refill()
    {
        // Refills only when something is missing, up to his full health.
        if (InGameManager.Hero is { } hero && hero.GetHeroHPRatio() < 1) hero.SetHPChange(hero.m_HeroData.m_HP, showTextHP: false);
    }

    void Book(DamModel hit, EnemyController? attacker)
    {
        string? enemy = attacker is null ? null : NameOf(attacker.Object);
        // A hit without a source is "other" only if no attacker is known either; else the enemy's
        // name alone has to do.
        string? means = hit.m_Source is { } source ? NameOf(source) : enemy is null ? "other" : null;
        m_Damage[(enemy, means)] = m_Damage.GetValueOrDefault((enemy, means)) + hit.m_Dam;
        // A hit that empties his health is made good here at once, not left to the next Watch.
        if (m_IsImmortal && InGameManager.Hero?.GetHeroHPRatio() <= 0) Refill();
    }
}
