/*
 * Checks what a hit does to a hero, from armour and dodging to death and revival. Hit sends damage
 * through the hero and returns his answer, which is not the same as lost health: a hit can be
 * accepted and cost nothing. The tests therefore look at the answer, at Live.m_HP and at the
 * RoomHealth statistics separately. A hit also buys a short safety, so tests that need the next
 * one to count wait first.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroHitTests : HeroTest
{
    /// <summary>
    /// Armour 50 halves 200, and huge armour still lets a tenth through. Reductions of one hit add
    /// up: 200 becomes 100 by armour, then 50 by 0.25 + 0.25. A negative reduction does not raise
    /// damage. ReduceDmgAll also stops at a tenth, 20, which the perk's separate 0.5 makes 10; the
    /// perk alone can reach 0. Each bullet stack takes 10% off bullets only, and ArmorUpHP50 does
    /// nothing at full health.
    /// </summary>
    [Theory]
    [InlineData("", DamType.Melee, 200)]
    [InlineData("Stat_Armor=50", DamType.Melee, 100)]
    [InlineData("Stat_Armor=5000", DamType.Melee, 20)]
    [InlineData("Stat_ReduceDmgMelee=0.25 Stat_ReduceDmgGunner=0.5", DamType.Melee, 150)]
    [InlineData("Stat_ReduceDmgMelee=0.25 Stat_ReduceDmgGunner=0.5", DamType.Bullet, 100)]
    [InlineData("Stat_ReduceDmgMelee=0.25 Stat_ReduceDmgAll=-1", DamType.AOE, 200)]
    [InlineData("Stat_Armor=50 Stat_ReduceDmgAll=0.25 Stat_ReduceDmgMelee=0.25", DamType.Melee, 50)]
    [InlineData("Stat_ReduceDmgAll=1.5 Stat_ReduceDmgAllPerk=0.5", DamType.Melee, 10)]
    [InlineData("Stat_ReduceDmgAllPerk=2", DamType.Melee, 0)]
    [InlineData("ArmorBulletMode=true ArmorBulletStack=5", DamType.Bullet, 100)]
    [InlineData("ArmorBulletMode=true ArmorBulletStack=5", DamType.Melee, 200)]
    [InlineData("ArmorUpHP50=0.5", DamType.Melee, 200)]
    public void AHitGoesThroughArmourAndReductions(string stats, DamType type, float lost)
    {
        // No row expects -1, so a callback that never runs fails the test, even in the row that
        // loses 0.
        float told = -1;
        Begin(stats).m_OnHitted = hit => told = hit.m_Dam;

        Assert.True(Hit(200, type));

        Assert.Equal(lost, told, 2);
        Assert.Equal(MostHP - lost, Live.m_HP);
        // This statistic keeps the damage as it came, before armour and reductions.
        Assert.Equal(200, Hero.RoomHealth.DamageReceived);
    }

    [Fact]
    public void HealthGoesInWholeNumbersWhileTheStatisticsKeepFractions()
    {
        Hit(0.7f);
        Assert.Equal((MostHP, 0.7f, 0.7f), (Live.m_HP, RunData.m_DmgReceived, Hero.RoomHealth.Lost));
    }

    [Fact]
    public void TheBulletShieldWearsDownAndGrantsItsDodgeOnce()
    {
        Begin("ArmorBulletMode=true ArmorBulletStack=2 DodgeOnArmorBullet=true");
        // The wait in the loop's step lets the safety after each hit pass. Two stacks take off
        // 20%, then 10%, then nothing.
        for (int i = 0; i < 3; i++, Seconds(0.3f)) Hit(100, DamType.Bullet);

        Assert.Equal(80 + 90 + 100, Hero.RoomHealth.Lost, 2);
        Assert.Equal(-0.9f, Hero.GetDodgeChance(), 3);
    }

    [Fact]
    public void HalfHealthSwapsThePerksOfTheStrongForTheArmourOfTheWeak()
    {
        Begin("ATKUpHP50=0.5 SpeedUpHP50=1 ArmorUpHP50=0.5");
        Assert.Equal((150, 6), (Hero.m_DmgWithBuff, Hero.m_MoveSpeed));

        // At exactly half health the attack bonus still stands, yet the armour already halves the
        // next hit: 500 - 50 = 450. That drops him below half and ends both bonuses.
        SetHealth(500);
        Assert.Equal(150, Hero.m_DmgWithBuff);
        Hit(100);
        Assert.Equal((450, Attack, Speed), (Live.m_HP, Hero.m_DmgWithBuff, Hero.m_MoveSpeed));
    }

    [Fact]
    public void AHitBuysAMomentOfSafetyAndADodgeDoesNot()
    {
        Assert.True(Hit(100));
        // The second hit is accepted but costs nothing, because the first has just made him safe.
        Assert.True(Hit(100));
        Assert.Equal((900, false), (Live.m_HP, Hero.CanHitted()));

        Seconds(0.3f);
        // A chance of 1 makes the dodge certain. The hit is refused and he stays open to the next
        // one.
        Live.m_Stat_DodgeChance = 1;
        Assert.False(Hit(100));
        Assert.Equal((900, true), (Live.m_HP, Hero.CanHitted()));
    }

    [Theory]
    [InlineData(0, 0.01f)]
    [InlineData(0.3f, 0.31f)]
    public void HeDodgesOneHitInAHundredMoreThanHisChance(float chance, float share)
    {
        Live.m_Stat_DodgeChance = chance;
        // At a share of 0.31, 50,000 draws scatter by about 0.002, so a margin of 0.006 is wide
        // enough for chance and still tells 0.31 from 0.30.
        Assert.InRange(Enumerable.Range(0, 50_000).Count(_ => Hero.DoDodge()) / 50_000f, share - 0.006f, share + 0.006f);
    }

    [Fact]
    public void ImmortalityEndsAfterThreeSecondsUnlessASkillHoldsIt()
    {
        // The 60 s asked for are cut to about 3.
        Hero.DoImmortal(60);
        Seconds(2.9f);
        Assert.True(Hero.IS_IMMORTAL);
        Seconds(0.2f);
        Assert.False(Hero.IS_IMMORTAL);

        Hit(100);
        // Set while the safety from the hit above still runs. After 5 s that would be long over,
        // so only this flag can stop the second hit.
        Hero.CAN_NOT_DIE = true;
        Seconds(5);
        Hit(100);
        Assert.Equal(900, Live.m_HP);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHitShakesThePadBrieflyIfThePlayerWantsThat(bool wanted)
    {
        GameSetting.getInstance().VIBRATION = wanted;
        Hit(100);
        Assert.Equal(wanted, Controls.IsRumbling);
        Seconds(0.2f);
        Assert.False(Controls.IsRumbling);
    }

    [Fact]
    public void AChasmMeetsArmourAsAnyHitDoes()
    {
        var fall = new DamModel { m_Dam = 200, m_DamType = DamType.Chasm };
        Assert.True(Begin("Stat_Armor=50").DoHitted(ref fall));
        // Armour halves the 200 as usual, but the fall leaves no immortality behind.
        Assert.Equal((900, false), (Live.m_HP, Hero.IS_IMMORTAL));
    }

    [Fact]
    public void OnlyAHeroOfTheOtherSideHurtsAndOnlyWhileTheRoundLasts()
    {
        var (other, hit) = (Begin(), new DamModel { m_Dam = 100 });
        // Both heroes are on the same side here, so the hit is refused. From now on Hero is the
        // second one begun.
        Assert.False(Begin().DoHittedByHero(ref hit, other));
        other.m_PlayTeam = PlayTeam.Team_B;
        InGameManager.IS_ENDED_PVP_ROUND = true;
        Assert.False(Hero.DoHittedByHero(ref hit, other));
        InGameManager.IS_ENDED_PVP_ROUND = false;
        Assert.True(Hero.DoHittedByHero(ref hit, other));
        Assert.Equal(900, Live.m_HP);
    }

    [Fact]
    public void NothingHurtsHimInAPauseOrAfterAWin()
    {
        Hero.DoPause();
        Assert.False(Hit(100));
        Hero.DoResume();
        Hero.DoWin();
        // Resuming after a win must not make him vulnerable again, and refused hits are not
        // counted as received.
        Hero.DoResume();
        Assert.False(Hit(100));
        Assert.Equal(0, Hero.RoomHealth.DamageReceived);
    }

    [Fact]
    public void HeDiesOnceStaysDeadThroughPopupsAndIsRevivedWhereHeFell()
    {
        int deaths = 0;
        Hero.m_OnHeroDie = _ => deaths++;
        Hero.Position = new Vector2(4, 5);
        // Sleep and ice are made far longer than the test, so either would slow the walk after the
        // revival if it outlived his death.
        Hero.DoSleepStart(60);
        Hit(1, effect: new() { m_Type = DamEffect.Ice, m_EffectTime = 60 });
        // A share of 2 is twice his health. It has to ignore immortality because the hit just
        // before has made him safe.
        Hero.DoFixedDmgHPPercent(2, ignoreImmortal: true);
        // None of the next five calls may wake the dead hero or count a second death, not even a
        // respawn without force.
        Hero.DoPause();
        Hero.DoResume();
        Hero.StartControl(resetState: true);
        Hero.HealHero(100, showText: false);
        Hero.DoRespawn(0, force: false, autoRevive: false);
        Seconds(1);
        Assert.False(Hit(100));
        Assert.Equal((1, false, 0, "die"), (deaths, Hero.IS_ALIVE, Live.m_HP, Hero.m_SkeletonAnim.Current().Name));

        Live.m_HP = 500;
        Hero.DoRespawn(0, force: true, autoRevive: false);
        Frames(2);
        Assert.Equal((new Vector2(4, 5), true), (Hero.Position, Hero.m_SkeletonAnim.IsLive));
        Assert.True(Hero.m_BloodBar.IsLive);
        Controls.Stick = Vector2.UnitX;
        Seconds(2);
        Hit(500);
        // Two seconds at full Speed from x = 4 show that he rose where he fell, free of sleep and
        // ice.
        Assert.Equal(4 + 2 * Speed, Hero.Position.X, 0.15f);
        Assert.Equal(500, Live.m_HP);

        // The hit at 2 s left his health at 500; now, past 3 s, the same blow kills him.
        Seconds(1.1f);
        Hit(500);
        Assert.Equal(2, deaths);
    }

    [Fact]
    public void ARespawnThatAResumeFinishesDoesNotHappenAgain()
    {
        int respawns = 0;
        Messages.Observe(this, NotificationKey.OnHeroRespawn, () => respawns++);
        Hero.DoRespawn(1.5f, force: false, autoRevive: false);
        Hero.DoPause();
        Hero.DoResume();
        // The resume completes the respawn early. Waiting beyond the 1.5 s would let a leftover
        // timer raise a second notification.
        Seconds(2);
        Assert.Equal(1, respawns);
    }

    [Fact]
    public void StandingStillCostsHealthInADefenceRunThatSaysSo()
    {
        Begin();
        RunData.m_GameplayType = PlayType.Defense;
        InGameManager.IS_DEFENSE_IDLE_HP_LOSS = true;
        var config = GameConfigManager.getInstance();
        // Half an interval past the second loss, so exactly two are counted with room on both
        // sides.
        Seconds(config.CF_DEFENSE_IDLE_MAX_TIME + 2.5f * config.CF_DEFENSE_IDLE_DMG_TIME);
        Assert.Equal(2 * MostHP * config.CF_DEFENSE_IDLE_DMG_RATIO, Hero.RoomHealth.Lost, 2);
    }
}
