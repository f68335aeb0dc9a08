/*
 * Checks that the perks of equipment and stones change the skills they are for. Where a perk
 * alters a number of the stat row, the test reads it, wears the perk, gives the skill again and
 * compares. Where it alters behaviour, the test looks at hits, reach or what appears on the field.
 * Perks pile up on the shared Gear for the rest of a test, so the plain value must be read before
 * Wear is called.
 */
using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What each perk of gear and stones changes in the skill that it is for.</summary>
public sealed class GearBonusTests : SkillTest
{
    /// <summary>
    /// The keys are the names that the theories' cases use for a number, so a new name in a case
    /// needs an entry here.
    /// </summary>
    static readonly Dictionary<string, Func<HeroActiveSkill, float>> s_Numbers = new()
    {
        ["damage"] = skill => skill.m_CurrentSkillStat.dmgRatio,
        ["size"] = skill => skill.m_CurrentSkillStat.size,
        ["speed"] = skill => skill.m_CurrentSkillStat.speed,
        ["count"] = skill => skill.m_CurrentSkillStat.projectileCount,
        ["duration"] = skill => skill.m_CurrentSkillStat.duration,
        ["knockback"] = skill => skill.m_CurrentSkillStat.knockback,
        ["cooldown"] = skill => skill.m_CurrentSkillStat.cooldown,
    };

    /// <summary>The perks as a row has them, the skill, one of its numbers, and what that is multiplied by and has added.</summary>
    [Theory]
    [InlineData("WeaponDMGx2:1", PerkType.DragonBuster, "damage", 2, 0)]
    [InlineData("WeaponDMGx2:1", PerkType.FrostDragonBlade, "damage", 2, 0)]
    [InlineData("WeaponDMGx2:1", PerkType.Cross, "damage", 1, 0)]
    [InlineData("SlashPlus:1", PerkType.OldSword, "count", 1, 1)]
    [InlineData("KnockbackX2:1", PerkType.IronMace, "knockback", 2, 0)]
    [InlineData("RadiationDmgX2:1", PerkType.RadiationIdle, "damage", 2, 0)]
    [InlineData("RadiationDmgX2:1", PerkType.RadiationKill, "damage", 2, 0)]
    [InlineData("Cross_RangeDMG:0.5 Cross_DMGMultiply:0.3", PerkType.Cross, "damage", 1, 0)]
    [InlineData("Cross_RangeDMG:0.8 Cross_DMGMultiply:0.4", PerkType.HolyCross, "damage", 1.2f, 0)]
    [InlineData("Cross_RangeDMG:0.5", PerkType.Cross, "size", 0.75f, 0)]
    [InlineData("MagicBall_CD:0.1", PerkType.MagicBall, "cooldown", 1, -0.1f)]
    [InlineData("MagicBall_Count:2", PerkType.MagicBall, "count", 1, 2)]
    [InlineData("Mjolnir_Count:1", PerkType.Mjolnir, "count", 1, 1)]
    [InlineData("Boomerang_Count:1", PerkType.Boomerang, "count", 1, 1)]
    [InlineData("MysticalArrow_Count:2", PerkType.MysticalArrow, "count", 1, 2)]
    [InlineData("MysticalArrow_Speed:0.2", PerkType.MysticalArrow, "speed", 1.2f, 0)]
    [InlineData("Axe_BonusDMG:0.2", PerkType.Axe, "damage", 1.2f, 0)]
    [InlineData("Axe_Size:0.2", PerkType.Axe, "size", 1, 0.2f)]
    [InlineData("Axe_Knockback:1", PerkType.Axe, "knockback", 1, 1)]
    [InlineData("Brick_Count:2", PerkType.HolyBell, "count", 1, 2)]
    [InlineData("Chakram_BonusDMG:0.15", PerkType.Chakram, "damage", 1.15f, 0)]
    [InlineData("Chakram_Duration:1", PerkType.ShadowEdge, "duration", 1, 1)]
    [InlineData("MassiveRock_Size:0.15", PerkType.ThornBall, "size", 1.15f, 0)]
    [InlineData("FireDrake_BonusDMG:0.15", PerkType.FireDrake, "damage", 1.15f, 0)]
    [InlineData("FireDrake_BonusDMG:0.15", PerkType.FrostDrake, "damage", 1, 0)]
    [InlineData("FireDrake_Bullet:1 FireDrake_Bullet:2", PerkType.Vaporizer, "count", 1, 1)]
    [InlineData("WeaponDMGx2:1 IceDmgIncrease:0.25", PerkType.FrostStaff, "damage", 2, 0.25f)]
    [InlineData("WeaponDMGx2:1 IceDmgIncrease:0.25", PerkType.Snowball, "damage", 1, 0.25f)]
    public void APerkChangesANumber(string perks, PerkType type, string number, float times, float plus)
    {
        // The skill is given once before and once after the perk, because the second giving has to
        // work out its numbers with the gear on.
        float plain = s_Numbers[number](Give(type));
        Wear(perks);
        // The multiplication comes before the addition. For a plain damage of 1, doubling and then
        // 0.25 for ice must give 2.25, not 2.5.
        Assert.Equal(plain * times + plus, s_Numbers[number](Give(type)), tolerance: 0.001);
    }

    /// <summary>The first perk of a real stone raises a number of its skill.</summary>
    [Theory]
    [InlineData("ChakramStone", PerkType.Chakram, "damage")]
    [InlineData("BrickStone", PerkType.Brick, "count")]
    [InlineData("DrakeStone", PerkType.FireDrake, "damage")]
    [InlineData("RockStone", PerkType.MassiveRock, "size")]
    public void AStoneHelpsFromItsFirstPerkOn(string stone, PerkType type, string number)
    {
        float plain = s_Numbers[number](Give(type));
        Wear(FirstPerkOf(stone));
        // Only a rise is asked for, so the stone's own values can be rebalanced without touching
        // this test.
        Assert.True(s_Numbers[number](Give(type)) > plain);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void TheStrawStoneAddsToTheChanceOfAScarecrow(bool stone, int scarecrows)
    {
        // Ten copies of the perk lift the chance far enough for one kill to show it. Without the
        // stone nothing is worn.
        if (stone) Wear(string.Join(' ', Enumerable.Repeat(FirstPerkOf("StrawStone"), 10)));
        // With 1 health the victim falls to the first blow, which gives a single chance of a
        // scarecrow.
        var victim = Place(EnemyNameCode.act1_orc1, new Vector2(1.2f, 0), health: 1);
        victim.ForceAppearFinish();
        // The skill's own rate is pushed down to one in a million, so that a scarecrow can be put
        // down to the stone.
        GiveTuned(PerkType.DemonScythe, perk => perk.m_Data["scarecrowRate"] = 1e-6f);
        PlayUntil(() => !victim.IsLive);
        Assert.Equal(scarecrows, OnField<Scarecrow>().Count);
    }

    /// <summary>The perk, the skill, and where a dummy stands that only the perk brings into its reach.</summary>
    [Theory]
    [InlineData("RadiationRangeX2:1", PerkType.RadiationIdle, 2.2f, 0)]
    [InlineData("DragonBusterSide:1", PerkType.DragonBuster, 1.9f, 1.3f)]
    [InlineData("SwordWave:1", PerkType.OldSword, 3.5f, 0)]
    public void APerkWidensTheReach(string perk, PerkType type, float x, float y)
    {
        // Worn in all cases before the first look, so that the perk under test is the only thing
        // that changes between the two looks.
        Wear("RadiationIdle:1");
        Dummy(x, y);
        Give(type);
        Seconds(5);
        // Five seconds without a hit show that the dummy stands out of reach, or the hit below
        // would prove nothing.
        Assert.Empty(Hits);

        Wear(perk);
        // The skill isn't given again, so the perk has to work on one that is already running.
        PlayUntil(() => Hits.Count > 0, 5);
    }

    [Theory]
    [InlineData("ArrowRainDMGx2:0", 1)]
    [InlineData("ArrowRainDMGx2:1", 2)]
    public void EachArrowOfTheRainHitsAndSlows(string perk, float times)
    {
        Wear(perk);
        var dummy = Dummy(3);
        // Read after the perk is worn, and the hits must still be twice this ratio. The doubling
        // is thus applied to the hit and must not be in the row as well.
        float ratio = Give(PerkType.ArrowRain).m_CurrentSkillStat.dmgRatio;
        // Several arrows are awaited, since the claim is about each of them and not just the
        // first.
        PlayUntil(() => Hits.Count >= 3, 3);
        Assert.All(Hits, hit => Assert.Equal(Hero.m_DmgSkillWithBuff * ratio * times, hit.Damage));
        Assert.True(IsSlowed(dummy) && RunData.GetDmgPerk(PerkType.ArrowRain) > 0);
    }

    [Fact]
    public void TheCrossStoneBurnsHotterFromItsFirstPerkOn()
    {
        float plain = Give(PerkType.Cross).m_CurrentSkillStat.dmgRatio;
        Wear(FirstPerkOf("CrossStone"));
        Assert.Equal(plain * 1.5f, Give(PerkType.Cross).m_CurrentSkillStat.dmgRatio);
    }

    /// <summary>
    /// First throws for a stone name that isn't in the table, so a misspelt case fails here and not
    /// as a missing bonus.
    /// </summary>
    static string FirstPerkOf(string stone) =>
        Some(DBService.getInstance().GetList<DBAlchemyStone>().First(row => row.name_code == stone).perks?.epic_perk);

    static void Wear(string perks)
    {
        // The perks are split at single spaces and applied from left to right, each as a name and
        // a value joined by a colon.
        foreach (string perk in perks.Split(' ')) Gear.ApplyEquipmentPerk(EquipmentPerkModel.GetPerkModel(perk));
    }
}
