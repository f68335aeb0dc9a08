/*
 * Checks how RunData changes the perks a run holds: gaining, levelling, evolving, arming the hero
 * and resuming. The lists are written as texts of "name:level", which Hold puts in place and Held
 * reads back, so order counts as well as level. Gain does one such step without a hero, while the
 * test of the resumed hero needs one to compare his health.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PerkInventoryTests : RunStateTest
{
    const string SixActives = "Crossbow:1 Axe:1 Mjolnir:1 Torch:1 Brick:1 Cross:1";

    /// <summary>
    /// Levels stop at 5, and a seventh active perk is refused while a passive one still fits.
    /// RedChopper needs Axe at 5 and a GiantBelt of any level; it takes the place of Axe and leaves
    /// the belt. Vaporizer uses up both drakes.
    /// </summary>
    [Theory]
    [InlineData("", "Axe", "Axe:1")]
    [InlineData("Axe:4", "Axe", "Axe:5")]
    [InlineData("Axe:5", "Axe", "Axe:5")]
    [InlineData("GiantBelt:5", "GiantBelt", "GiantBelt:5")]
    [InlineData(SixActives, "MagicBall", SixActives)]
    [InlineData(SixActives, "GiantBelt", SixActives + " GiantBelt:1")]
    [InlineData("Axe:5 Crossbow:2 GiantBelt:1", "RedChopper", "RedChopper:1 Crossbow:2 GiantBelt:1")]
    [InlineData("Axe:4 GiantBelt:1", "RedChopper", "Axe:4 GiantBelt:1")]
    [InlineData("Axe:5", "RedChopper", "Axe:5")]
    [InlineData("FrostDrake:5 Axe:1 FireDrake:5", "Vaporizer", "Axe:1 Vaporizer:1")]
    public void AGainChangesTheLists(string before, string gain, string after) => Assert.Equal(after, Gain(before, gain));

    /// <summary>
    /// Here a passive perk arrives at level 5 and an evolution needs no parts, but parts that are
    /// held still go.
    /// </summary>
    [Theory]
    [InlineData("", "GiantBelt", "GiantBelt:5")]
    [InlineData("Axe:1", "RedChopper", "RedChopper:1")]
    [InlineData("", "RedChopper", "RedChopper:1")]
    [InlineData("FrostDrake:1", "Vaporizer", "Vaporizer:1")]
    public void InAClanBattlePerksComeAtFullStrength(string before, string gain, string after)
    {
        RunData.GoOnAs(GameMode.ClanBattle_Normal);
        Assert.Equal(after, Gain(before, gain));
    }

    [Fact]
    public void AnEvolutionInheritsTheDamageOfItsParts()
    {
        RunData.RecordDmgPerk(PerkType.FireDrake, 30);
        RunData.RecordDmgPerk(PerkType.FrostDrake, 12);
        // A negative amount is ignored, so the sum is 30 + 12 = 42. The parts lose their own
        // entries, as the whole dictionary is compared.
        RunData.RecordDmgPerk(PerkType.FrostDrake, -5);
        Gain("FireDrake:5 FrostDrake:5", "Vaporizer");

        Assert.Equal(new Dictionary<PerkType, float> { [PerkType.Vaporizer] = 42 }, RunData.m_DmgPerkCounter);
    }

    [Fact]
    public void AResumedHeroGetsEveryLevelAndNoMore()
    {
        for (int pick = 0; pick < 3; pick++) RunData.AddPerk(Perk("BraveHeart"));
        float grown = Hero.m_HeroData.m_HP;

        // The new hero starts without the three levels that the run still holds. Exact equality
        // afterwards catches a level applied twice as well as one left out.
        var resumed = EnterHero();
        Assert.True(resumed.m_HeroData.m_HP < grown);
        RunData.ApplyAllPerks();
        Assert.Equal(grown, resumed.m_HeroData.m_HP);
    }

    /// <summary>
    /// An unknown weapon falls back to Crossbow, and an evolved form already held counts as the
    /// weapon. The second call must add nothing.
    /// </summary>
    [Theory]
    [InlineData("MagicStaff", "", "MagicStaff:1")]
    [InlineData("Spoon", "", "Crossbow:1")]
    [InlineData("Crossbow", "RepeaterCrossbow:1", "RepeaterCrossbow:1")]
    public void TheHeroIsArmedOnceAndAlways(string weapon, string before, string after)
    {
        Hold(before);
        RunData.InitWeaponPerk(weapon);
        RunData.InitWeaponPerk(weapon);
        Assert.Equal(after, Held());
    }

    [Fact]
    public void ANewPerkIsNewOnce()
    {
        RunData.m_CurWorld = 42;
        RunData.LoadAllPerksData();
        Assert.Contains(RunData.m_ListNewPerks, perk => perk.m_PerkName == PerkType.Lodestone);

        // What has been shown as new stays known after ClearCache, so the second load finds
        // nothing new.
        RunData.ClearCache();
        RunData.LoadAllPerksData();
        Assert.Empty(RunData.m_ListNewPerks);
    }

    // Without a hero: the lists are the run's own business, also for perks whose skill he could not use.
    static string Gain(string before, string gain)
    {
        InGameManager.getInstance().m_Hero = null;
        Pool("Axe GiantBelt FireDrake FrostDrake");
        Hold(before);
        RunData.AddPerk(Perk(gain));
        return Held();
    }
}
