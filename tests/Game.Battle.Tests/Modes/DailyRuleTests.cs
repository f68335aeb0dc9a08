/*
 * Plays a daily challenge twice for each rule, once without any and once with it, and names every
 * measured difference in one string. Measure starts a run, reads the hero, waits for the first
 * living enemy and notes its values before killing it to see what its death leaves behind. Changes
 * then compares the two Field records, so a rule with an unexpected side effect fails just like
 * one without its promised effect.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Data;
using static Gildrun.Data.DailyChallengeAdvantage;
using static Gildrun.Data.DailyChallengeDisadvantage;

namespace Gildrun.Tests;

/// <summary>Each rule of the day's challenge, measured on the field against a run without any.</summary>
public sealed class DailyRuleTests : BattleTest
{
    [Theory]
    [InlineData(ATKUp, DailyChallengeDisadvantage.None, "attack 1.3")]
    [InlineData(DoubleHP, DailyChallengeDisadvantage.None, "health 2")]
    [InlineData(DailyChallengeAdvantage.None, Challenge1, "speed >1")]
    [InlineData(DailyChallengeAdvantage.None, Challenge2, "speed >1, enemy >1")]
    [InlineData(DailyChallengeAdvantage.None, Challenge3, "speed >1, enemy >1, bosses 2")]
    [InlineData(DailyChallengeAdvantage.None, Shielded, "shield 0.5")]
    [InlineData(DailyChallengeAdvantage.None, ExplosiveDeath, "fire")]
    [InlineData(DailyChallengeAdvantage.None, Blackout, "dark")]
    public void ARuleChangesWhatItPromisesAndNothingElse(DailyChallengeAdvantage gift, DailyChallengeDisadvantage catcher, string changes)
    {
        var plain = Measure(DailyChallengeAdvantage.None, DailyChallengeDisadvantage.None);
        var ruled = Measure(gift, catcher);

        Assert.Equal(changes, string.Join(", ", Changes(plain, ruled)));
    }

    /// <summary>
    /// The order of these checks is the order of the words in the expected strings, so moving one
    /// breaks the cases that name several changes.
    /// </summary>
    static IEnumerable<string> Changes(Field plain, Field ruled)
    {
        if (ruled.Attack != plain.Attack) yield return $"attack {ruled.Attack / plain.Attack:0.#}";
        if (ruled.Health != plain.Health) yield return $"health {ruled.Health / plain.Health:0.#}";
        // The margin of 5 percent keeps small differences between two enemies from counting as a
        // change of rule.
        if (ruled.EnemySpeed > plain.EnemySpeed * 1.05f) yield return "speed >1";
        if (ruled.EnemyHealth > plain.EnemyHealth * 1.05f) yield return "enemy >1";
        if (ruled.Bosses != plain.Bosses) yield return $"bosses {ruled.Bosses}";
        // Shield and health were both divided by the same table value, which cancels out here: a
        // shield of half the enemy's actual health gives 0.5.
        if (ruled.Shield > 0) yield return $"shield {ruled.Shield / ruled.EnemyHealth:0.#}";
        if (ruled.LeavesFire) yield return "fire";
        if (ruled.IsDark) yield return "dark";
    }

    Field Measure(DailyChallengeAdvantage gift, DailyChallengeDisadvantage catcher)
    {
        RunData.GoOnAs(GameMode.DailyChallenge);
        RunData.m_CurWorld = 1;
        (RunData.m_DailyChallengeAdvantage, RunData.m_DailyChallengeDisadvantage) = (gift, catcher);
        Begin();
        Hero.CAN_NOT_DIE = true;
        // Read before any play, since perks chosen while waiting for an enemy could alter the
        // hero's numbers.
        var (attack, health) = (Hero.m_HeroDataCurrent.m_Dmg, Hero.m_HeroDataCurrent.m_HP);
        PlayChoosingPerks(() => FirstEnemy() is not null, 60);
        var enemy = FirstEnemy()!;
        var row = DBHelper.GetZombieModelByNameCode($"{enemy.m_EnemyNameCode}")!;
        // Speed and health are taken relative to the enemy's own table row, so the two runs can be
        // compared even if a different kind of enemy comes first.
        var field = new Field(attack, health, enemy.m_MoveSpeed / row.m_MoveSpeed, enemy.m_HP / row.m_HP)
        {
            Shield = enemy.m_HPShield is { IS_ACTIVE: true } shield ? shield.m_HP / row.m_HP : 0,
            IsDark = Scene.Object.FindBelow("m_BlackoutEffect")!.Active,
        };
        // The first part of the record has to be filled before this death, and the search for fire
        // below has to come after it.
        enemy.DoDie(1, DamType.Bullet, true);
        return field with
        {
            LeavesFire = SceneObject.FindAll<EnemyExAOE>().Any(blast => blast.IsLive),
            Bosses = catcher == Challenge3 ? CountBosses() : 1,
        };
    }

    int CountBosses()
    {
        PlayChoosingPerks(() => Scene.m_Bosses.Count > 0, 120);
        // The wait above ends with the first boss, so a second one is given a moment to join the
        // list.
        Seconds(1);
        return Scene.m_Bosses.Count;
    }

    static EnemyController? FirstEnemy() => Scene.m_ListEnemies.FirstOrDefault(enemy => enemy.IS_ALIVE);

    sealed record Field(float Attack, float Health, float EnemySpeed, float EnemyHealth)
    {
        public float Shield { get; init; }
        public int Bosses { get; init; }
        public bool LeavesFire { get; init; }
        public bool IsDark { get; init; }
    }
}
