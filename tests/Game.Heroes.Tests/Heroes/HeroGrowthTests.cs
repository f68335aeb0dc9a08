/*
 * Checks what makes a hero stronger during a run: perks, pickups, skills, boosts and revival.
 * Begin starts a hero with the perks written in a string, and Take adds skills the way a player's
 * picks would, registering a stub skill first. Several tests compare a hero who lived through the
 * events with one begun afterwards from the same RunData, so both ways of counting stacks must
 * agree. Expected numbers are worked out from the base values Attack, Speed and MostHP.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroGrowthTests : HeroTest
{
    HeroSkillController Skills => Hero.m_SkillsController;
    /// <summary>
    /// The query runs afresh at each read, so it shows the list as it is after the latest pick.
    /// </summary>
    IEnumerable<PerkType> Taken => Skills.m_ListActiveSkill.Select(perk => perk.m_PerkName);

    /// <summary>
    /// Each 200 kills earn a stack, up to 10 for attack, 15 for cooldown and 4 for mob damage. So
    /// 2200 kills make 11 stacks, of which attack counts 10, and 4000 make 20, of which cooldown
    /// counts 15.
    /// </summary>
    [Theory]
    [InlineData(199, 0, 0)]
    [InlineData(999, 4, 4)]
    [InlineData(2200, 10, 11)]
    [InlineData(4000, 10, 15)]
    public void KillsEarnTheSameStacksOneByOneAsInAResumedRun(int kills, int attackStacks, int cooldownStacks)
    {
        const string Perks = "ATKOn200Kill=0.1 ReduceCD200Kill=0.01 DamageMobOn200Kill=0.5";
        var (played, enemy) = (Begin(Perks), new EnemyController());
        while (RunData.m_KilledEnemiesTotal < kills)
        {
            // The total goes up before the hero is told, so he sees a count that includes this
            // kill.
            RunData.m_KilledEnemiesTotal++;
            played.OnEnemyDie(enemy);
        }

        // The second hero begins when all the kills are already in RunData, and must reach the
        // same stacks without a single OnEnemyDie.
        foreach (var hero in new[] { played, Begin(Perks) })
        {
            Assert.Equal(Attack + 10 * attackStacks, hero.m_DmgWithBuff, 2);
            Assert.Equal(0.01f * cooldownStacks, hero.m_HeroDataCurrent.m_Stat_CooldownReductionPerk, 3);
            Assert.Equal(1 + 0.5f * Math.Min(attackStacks, 4), hero.m_MobDmgRatio);
        }
    }

    [Fact]
    public void EachThousandOfGoldThatIsPassedPaysUpToTheLimitAndTheBoostRenews()
    {
        const string Perks = "ATKOnGold=0.1 SpeedOnGold=1";
        var played = Begin(Perks);
        // Stacks follow the thousands passed, not exact hits: 1007 gives one, the jump from 1999
        // to 4003 gives three more, and 7500 stops at the limit of five.
        foreach (var (gold, stacks) in new[] { (997, 0), (1007, 1), (1999, 1), (4003, 4), (7500, 5) })
        {
            RunData.m_CoinCollected = gold;
            played.OnHeroCollectGold();
            Seconds(2);
            Assert.Equal((Attack + 10 * stacks, 2 * Speed), (played.m_DmgWithBuff, played.m_MoveSpeed));
        }
        // The speed boost neither stacks nor outlasts its time: it is still on 2 s after the last
        // gold and gone after 3.1 s.
        Seconds(1.1f);
        Assert.Equal(Speed, played.m_MoveSpeed);
        Assert.Equal(played.m_DmgWithBuff, Begin(Perks).m_DmgWithBuff);
    }

    [Fact]
    public void APotionHealsAShareAndTheFirstSixMakeHimFaster()
    {
        Begin("Stat_BonusHealthKit=0.1 Stat_BonusHealing=0.5 SpeedUpOnPotion=0.5");
        SetHealth(100);
        Hero.HealthPotionPickedUp();
        // The perk's 0.1 is added to the kit's share of full health, and the bonus of 0.5 then
        // multiplies the whole by 1.5.
        Assert.Equal(100 + (DBHelper.GetConfigFloat("health_kit_percent") + 0.1f) * MostHP * 1.5f, Live.m_HP, 2);

        // This makes seven potions, but only six count for speed: 1 + 6 * 0.5 = 4. Health stops at
        // its maximum.
        for (int i = 0; i < 6; i++) Hero.HealthPotionPickedUp();
        Assert.Equal((MostHP, 4 * Speed), (Live.m_HP, Hero.m_MoveSpeed));
    }

    [Fact]
    public void ItemsFromBoxesHealInStepsAndSpeedHimForAWhile()
    {
        SetHealth(100);
        Hero.ApplyItem(ItemType.ItemHP);
        Hero.ApplyItem(ItemType.ItemSpeed);
        // The first step of 62.5 comes at once. Eight such steps make the 500 that lifts him from
        // 100 to 600.
        Assert.Equal((162.5f, 1.5f * Speed), (Live.m_HP, Hero.m_MoveSpeed));
        Seconds(10.1f);
        Assert.Equal((600, Speed), (Live.m_HP, Hero.m_MoveSpeed));
    }

    /// <summary>
    /// Three levels add 30 and the last two 25, so a flat value per level would fail. Level 5 is
    /// the top, and maxed reaches it in one pick with the values of all the levels.
    /// </summary>
    [Theory]
    [InlineData(3, false, 3, 130)]
    [InlineData(7, false, 5, 155)]
    [InlineData(1, true, 5, 155)]
    public void EachLevelOfAPassiveAddsItsOwnValue(int picks, bool maxed, int level, float attack)
    {
        for (int i = 0; i < picks; i++) Hero.ApplyPerk(Perk(PerkType.Whetstone), maxed);
        Assert.Equal(level, Assert.Single(Skills.m_ListPassiveSkill).currentStacking);
        Assert.Equal(attack, Hero.m_DmgSkillWithBuff, 2);
    }

    [Fact]
    public void MoreHealthKeepsTheShareAndSuppliesAndRegenerationFillIt()
    {
        SetHealth(500);
        // The two boosts add up rather than compound: 1000 * (1 + 0.5 + 0.5) = 2000, not 2250.
        // Health stays at half, so 500 becomes 1000.
        for (int i = 0; i < 2; i++) Skills.ApplyPerkHeroStats(PerkStatSupport.hp_max, 0.5f);
        Assert.Equal((2000, 1000), (Hero.m_HeroData.m_HP, Live.m_HP));

        Hero.ApplyPerk(Perk(PerkType.HealingPotion));
        // The potion gives 30% of the new maximum, 600, and leaves no entry among the passives.
        Assert.Equal(1600, Live.m_HP, 2);
        Assert.Empty(Skills.m_ListPassiveSkill);

        for (int i = 0; i < 2; i++) Hero.ApplyPerk(Perk(PerkType.HerbalTea));
        Seconds(5.1f);
        Assert.Equal(1600 + 20 + 40, Live.m_HP, 2);
    }

    [Fact]
    public void ASeventhSkillIsRefusedButLevelsAndEvolutionsAreNot()
    {
        Take(PerkType.Axe, PerkType.FireDrake, PerkType.Brick, PerkType.FrostDrake, PerkType.Cross, PerkType.Torch);
        // Six skills fill the list, so Shroom is turned away while Axe, already there, rises to
        // level 2.
        Take(PerkType.Shroom, PerkType.Axe);
        Assert.DoesNotContain(PerkType.Shroom, Taken);
        Assert.Equal((2, 2), (Skills.m_ListActiveSkill[0].currentStacking, Skills.m_ActiveSkills[0].m_Level));

        Take(PerkType.Vaporizer, PerkType.Vaporizer);
        // The evolution takes FireDrake's place and removes FrostDrake, leaving five. Picking it
        // again adds no second entry.
        Assert.Equal([PerkType.Axe, PerkType.Vaporizer, PerkType.Brick, PerkType.Cross, PerkType.Torch], Taken);
        // Compares the list with the skill components under the controller, so a base left behind
        // after the evolution would show.
        Assert.Equal(Taken.Order(), Skills.Object.GetAllInChildren<HeroActiveSkill>().Select(skill => skill.perkName).Order());
    }

    [Fact]
    public void DeathSuspendsTheSkillsAndAReviveResumesThemAtTheirLevels()
    {
        Take(PerkType.Axe, PerkType.Axe);
        var axe = Skills.m_ActiveSkills[0];
        Hero.DoDie();
        Assert.False(axe.m_Active);
        Hero.DoRespawn(0, force: true, autoRevive: true);
        Frames(2);
        Assert.Equal((true, 2), (axe.m_Active, axe.m_Level));
    }

    /// <summary>
    /// A plain factor of 1 - reduction would make the second cooldown a twelfth of the first (0.1
    /// against 1.2). It is a quarter, so the reduction is limited.
    /// </summary>
    [Theory]
    [InlineData(-0.2f, 14)]
    [InlineData(0.9f, 3.5f)]
    public void AUniqueSkillFiresAtTheStartAndAfterEachCooldownWhichItsButtonCounts(float reduction, float cooldown)
    {
        var button = Some(Hero.m_HeroControlEventHandler).m_HeroUniqueSkillBtn;
        Assert.False(button.IsLive);
        var skill = Register<CountingSkill>(PerkType.ShadowClones);
        Hero.m_HeroData.m_HeroSkills = [new(PerkType.ShadowClones, 7)];
        Live.m_Stat_CooldownReductionPerk = reduction;

        Hero.StartMission(startControl: true);
        Seconds(cooldown - 0.5f);
        Assert.Equal((1, "0.5"), (skill.Uses, button.Object.GetInChildren<Label>()?.Text));
        Seconds(0.6f);
        Assert.Equal(2, skill.Uses);
    }

    [Fact]
    public void AnEvolutionWithoutItsBasesIsListedAllTheSame()
    {
        Take(PerkType.Torch, PerkType.RedChopper);
        Assert.Equal([PerkType.Torch, PerkType.RedChopper], Taken);
    }

    [Fact]
    public void ABoostCountsAtOnceAndMoreHealthOnNoneIsStillANumber()
    {
        Begin("HP=0");
        // With a maximum of 0 the kept share would be 0 / 0, which is NaN in floating point;
        // health must come out as 0.
        Skills.ApplyPerkHeroStats(PerkStatSupport.hp_max, 0.1f);
        Hero.ApplyBoost(new EquipmentStat { m_StatType = ItemStatType.atk, value = 20 });
        Assert.Equal((0, Attack + 20), (Live.m_HP, Hero.m_DmgWithBuff));
    }

    [Fact]
    public void AfterAReviveHeCatchesBoomerangsAgainAndIsFairGameOnceTheShieldIsGone()
    {
        Begin("Stat_Boomerang_Collect=true").m_OnRecollectBoomerang = () => true;
        Hero.DoDie();
        Hero.DoRespawn(0, force: true, autoRevive: false);
        Seconds(1);
        // The tuple is evaluated from left to right, so the first pickup succeeds and uses up what
        // the second would need.
        Assert.Equal((true, false, false), (Hero.PickupBoomerang(), Hero.PickupBoomerang(), Hero.m_ZombieTargetAttack.CAN_ATTACK));
        Seconds(2.2f);
        Assert.True(Hero.m_ZombieTargetAttack.CAN_ATTACK);
    }

    void Take(params PerkType[] perks)
    {
        foreach (var perk in perks)
        {
            // A skill must be registered before its perk is applied. One already in the list keeps
            // its component and only gains a level.
            if (!Taken.Contains(perk)) Register<QuietSkill>(perk);
            Hero.ApplyPerk(Perk(perk));
        }
    }

    T Register<T>(PerkType perk) where T : HeroActiveSkill, new()
    {
        var holder = new SceneObject(perk.ToString(), Skills.Object);
        holder.Hide();
        var skill = holder.Add<T>();
        Skills.Register(perk, skill);
        return skill;
    }

    sealed class QuietSkill : HeroActiveSkill
    {
        public override void UseSkill() { }
    }

    sealed class CountingSkill : HeroUniqueSkill
    {
        public int Uses;

        public override void UseSkill()
        {
            Uses++;
            // The skill starts its own cooldown; the test relies on this for the second use.
            EnterCooldown();
        }
    }
}
