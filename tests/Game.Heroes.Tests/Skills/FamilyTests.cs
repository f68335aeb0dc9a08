/*
 * Checks the number, pace and damage of what skills throw against the stat rows of their perks. A
 * table gives each perk the rules by which its row is read: projectiles per count, seconds that a
 * use adds to the cooldown, and a second damage for what the projectiles leave behind. Two
 * theories run over the table's keys, one timing two uses at the first and last level, the other
 * suspending and resuming the skill. A last test holds the table and a short list of exceptions
 * against the skill templates. Launches and hits are recorded in lists that must be cleared
 * between levels.
 */
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Every skill against its table row: how much it throws, how hard, and how often.</summary>
public sealed class FamilyTests : SkillTest
{
    /// <param name="Each">The projectiles for each of the row's count.</param>
    /// <param name="Busy">The seconds of a use during which the cooldown waits.</param>
    /// <param name="Share">The damage ratio of what its projectiles leave behind, from that of the row.</param>
    sealed record Family(int Each = 1, Func<ActivePerkStat, float>? Busy = null, Func<float, float>? Share = null)
    {
        /// <summary>It throws one, and the row's count is of something else.</summary>
        public bool ThrowsOne { get; init; }

        /// <summary>The templates that it throws by turns with its projectile.</summary>
        public string[] Variants { get; init; } = [];

        /// <summary>A weapon whose damage grows from the hero's skill damage.</summary>
        public bool HitsAsASkill { get; init; }

        /// <summary>
        /// A row's count of 0 still means one throw. With Each at 3, a count of 4 gives 12 launches
        /// and a count of 0 gives 3.
        /// </summary>
        public int CountOf(ActivePerkStat row) => ThrowsOne ? 1 : Math.Max(row.projectileCount, 1) * Each;
    }

    /// <summary>
    /// The keys are also the cases of both theories, so an entry here is all that a new skill needs
    /// to be tested. Without Busy the period is the cooldown alone, and without Share all hits must
    /// have the same damage.
    /// </summary>
    static readonly Dictionary<PerkType, Family> s_Families = new()
    {
        [PerkType.Crossbow] = new(Busy: row => row.projectileCount * 0.2f),
        [PerkType.RepeaterCrossbow] = new(Busy: row => row.projectileCount * 0.1f),
        [PerkType.MagicStaff] = new(Busy: row => row.projectileCount * 0.2f),
        [PerkType.StaffOfDoom] = new(Each: 3, Busy: row => row.projectileCount * 0.2f),
        [PerkType.OldSword] = new(Busy: Swings),
        [PerkType.AmethystBlade] = new(Busy: Swings),
        [PerkType.IronMace] = new(Busy: Swings),
        [PerkType.LethalSwing] = new(Busy: Swings),
        [PerkType.DemonScythe] = new(Busy: Swings) { Variants = ["DemonScytheRoundSlash"] },
        [PerkType.SoulReaver] = new(Busy: Swings) { Variants = ["SoulReaverRoundSlash"] },
        [PerkType.CandyFrenzy] = new() { Variants = ["CandyGunBullet2", "CandyGunBullet3"] },
        [PerkType.SugarRush] = new() { Variants = ["CandyGunBullet2", "CandyGunBullet3"] },
        [PerkType.Firecracker] = new() { ThrowsOne = true },
        [PerkType.EndlessExplosion] =
            new(Share: ratio => ratio * Perk(PerkType.EndlessExplosion).m_Data["smaller_bullet_dmg"]) { ThrowsOne = true },
        [PerkType.SwordOfLight] = new(Busy: OneSwing),
        [PerkType.BlessedBlade] = new(Each: 2, Busy: OneSwing),
        [PerkType.ShadowBlade] = new(Busy: Thrusts),
        [PerkType.SoulEdge] = new(Busy: Thrusts),
        [PerkType.PumpkinBomb] = new(Busy: OneSwing),
        [PerkType.SuperHellPumpkinBomb] = new(Busy: OneSwing),
        [PerkType.FrostStaff] = new(Busy: row => row.projectileCount * 0.25f) { HitsAsASkill = true },
        [PerkType.BlizzardSummoner] = new(Busy: row => row.projectileCount * 0.25f) { HitsAsASkill = true },
        [PerkType.Brick] = new(),
        [PerkType.HolyBell] = new(),
        [PerkType.Chakram] = new(),
        [PerkType.Axe] = new(Busy: row => row.duration),
        [PerkType.RedChopper] = new(Busy: row => row.duration),
        [PerkType.Boomerang] = new(),
        [PerkType.InflamedBoomerang] = new(),
        [PerkType.MagicBall] = new(),
        [PerkType.BallOfDestruction] = new(),
        [PerkType.Mjolnir] = new(),
        [PerkType.Stormbreaker] = new(Share: ratio => ratio * Perk(PerkType.Stormbreaker).m_Data["sub_dmg_ratio"]),
        [PerkType.MysticalArrow] = new(),
        [PerkType.DeadlyArrow] = new(),
        [PerkType.Torch] = new(),
        [PerkType.CauldronOfDeath] = new(),
        [PerkType.Shroom] = new(),
        [PerkType.DeadlyTruffle] = new(),
        [PerkType.InfernoShroom] = new(Share: _ => Perk(PerkType.InfernoShroom).m_Data["torch_dmg"]),
        [PerkType.ThunderboltShroom] = new(Share: _ => Perk(PerkType.ThunderboltShroom).m_Data["thunder_dmg"]),
        [PerkType.Thornvines] = new(),
        [PerkType.BlazingDragonBlade] = new(Busy: OneSwing) { ThrowsOne = true },
        [PerkType.FrostDragonBlade] = new(Busy: OneSwing) { ThrowsOne = true },
        [PerkType.DragonFrostbiteBlade] = new(Busy: OneSwing) { ThrowsOne = true },
    };

    /// <summary>What these throw stays, splits or burns on, and has tests of its own.</summary>
    static readonly PerkType[] s_Apart =
    [
        PerkType.MassiveRock, PerkType.ShadowEdge, PerkType.ThornBall, PerkType.SweepOfMagic, PerkType.DragonBuster, PerkType.BreathOfDragon,
        PerkType.InfernoDragonBlade,
    ];

    public static IEnumerable<PerkType> Perks => s_Families.Keys;
    public static TheoryData<PerkType> All => [.. Perks];

    [Theory, MemberData(nameof(All))]
    public void ThrowsItsCountWithItsDamageAtItsPaceOnItsFirstAndLastLevel(PerkType type)
    {
        var (perk, family) = (Perk(type), s_Families[type]);
        Surround(1.3f, 6);
        Surround(2.8f, 12);
        // Recording starts before the skill is given, or its first throw would be missing.
        var launches = Launches(type, s_Families[type].Variants);
        // Distinct keeps a perk with a single level from being played twice.
        foreach (int level in new[] { 1, perk.LevelCount }.Distinct())
        {
            var row = perk.m_ActivePerkStats[level - 1];
            int count = family.CountOf(row);
            // With a cooldown of 1 second and three bolts at 0.2 seconds each, a use comes round
            // every 1.6 seconds.
            float period = row.cooldown + (family.Busy?.Invoke(row) ?? 0);
            var skill = Give(type, level);
            // Stops just short of the third use. With a period of 1.6 it plays 3.1 seconds, which
            // hold the uses at 0 and 1.6 but not the one at 3.2.
            Seconds(2 * period - 0.1f);

            Assert.Equal(2 * count, launches.Count);
            // Index count is the first launch of the second use, so the difference is one whole
            // period.
            Assert.Equal(period, launches[count] - launches[0], tolerance: 0.12);
            // No further use may start while the last projectiles fly out. Their late hits belong
            // to this level and must land before the damage is compared and the lists are emptied.
            skill.DeactivateSkill();
            PlayUntil(() => InFlight<ActiveProjectile>().Count == 0, mostSeconds: 12);
            AssertDamage(type, row.dmgRatio * RunData.m_PerkScale);
            launches.Clear();
            Hits.Clear();
        }
    }

    [Theory, MemberData(nameof(All))]
    public void RestsWhileSuspendedAndGoesOnOnceAtItsLevel(PerkType type)
    {
        Surround(2, 6);
        var launches = Launches(type, s_Families[type].Variants);
        var skill = Give(type, Perk(type).LevelCount);
        var row = skill.m_CurrentSkillStat;
        Seconds(0.05f);

        // The skill may have thrown in its first moments, so the list is emptied only once it is
        // suspended. Anything in it after the 7 seconds was thrown during the rest.
        skill.DeactiveSkill();
        launches.Clear();
        Seconds(7);
        Assert.Empty(launches);

        skill.ActivateSkill();
        // The second call must change nothing. If it started the skill twice, the count below
        // would come out too high.
        skill.ActivateSkill();
        PlayUntil(() => launches.Count > 0);
        // Counted from the first launch, this ends 0.15 seconds before the next use is due, so
        // just one use is in the list.
        Seconds(row.cooldown + (s_Families[type].Busy?.Invoke(row) ?? 0) - 0.15f);
        Assert.Equal(s_Families[type].CountOf(row), launches.Count / Rings(type));
    }

    [Fact]
    public void NoSkillIsForgotten()
    {
        // A perk counts as a skill here when a template exists at its path and has a PerkSkill
        // component.
        var skills = Enum.GetValues<PerkType>().Where(type => Template.Find(DBPerk.SkillPathOf($"{type}"))?.Has<PerkSkill>() == true);
        // Both sides are compared as sorted sequences, so a perk fails the test when it is in
        // neither list and also when it is in both.
        Assert.Equal(skills.Order(), Perks.Concat(s_Apart).Order());
    }

    // Each resuming makes the axes' ring anew.
    static int Rings(PerkType type) => type is PerkType.Axe or PerkType.RedChopper ? 2 : 1;

    static float OneSwing(ActivePerkStat row) => Hero.m_SkeletonAnim.SecondsOf(Hero.GetWeaponAnimByPose());

    // They start at the clip's event.
    static float Thrusts(ActivePerkStat row)
    {
        // The clip's name is also the name of the event looked up in it, and a clip without that
        // event counts as starting at 0. An event at 0.2 seconds and four thrusts make 0.2 + 4 *
        // 0.15 = 0.8 seconds.
        string clip = Hero.GetWeaponAnimByPose();
        return Some(Hero.m_SkeletonAnim.Data?.FindClip(clip)).TimeOf(clip).GetValueOrDefault() + row.projectileCount * 0.15f;
    }

    static float Swings(ActivePerkStat row)
    {
        // More swings play faster: each takes clip / (1 + clip * (swings - 1)). A clip of 0.5
        // seconds lasts 0.5 for one swing, while three take 1.5 / 2 = 0.75 together.
        float clip = Hero.m_SkeletonAnim.SecondsOf(Hero.GetWeaponAnimByPose());
        int swings = Math.Max(row.projectileCount, 1);
        return swings * clip / (1 + clip * (swings - 1));
    }

    void AssertDamage(PerkType type, float ratio)
    {
        // If the two strengths were equal, a skill that used the wrong one would go unnoticed.
        Assert.NotEqual(Hero.m_DmgWithBuff, Hero.m_DmgSkillWithBuff);
        bool asWeapon = Perk(type).m_Category == PerkCategory.Weapon && !s_Families[type].HitsAsASkill;
        float strength = asWeapon ? Hero.m_DmgWithBuff : Hero.m_DmgSkillWithBuff;
        List<float> expected = [strength * ratio];
        // What is left behind adds a second permitted value. With strength 10, ratio 2 and a share
        // of half the ratio, hits of 20 and of 10 are expected. ThunderboltShroom reckons its
        // second value from the weapon damage, whatever its category.
        if (s_Families[type].Share is { } share)
            expected.Add((type == PerkType.ThunderboltShroom ? Hero.m_DmgWithBuff : strength) * share(ratio));

        // Distinct values are compared, so the number and order of hits don't matter, but each
        // expected value must occur and no other may.
        Assert.Equal(Rounded(expected), Rounded(Hits.Select(hit => hit.Damage)));
        // Only a lower bound, since Hits is emptied between levels and nothing here resets the
        // run's total. The factor allows for float sums.
        Assert.True(RunData.GetDmgPerk(type) >= Hits.Sum(hit => hit.Damage) * 0.999f);

        static IEnumerable<float> Rounded(IEnumerable<float> values) => values.Select(value => MathF.Round(value, 2)).Distinct().Order();
    }
}
