/*
 * Checks how steering, aiming and timed statuses act on a hero. Each test sets a stick, key,
 * target or status, lets play run with Seconds or Frames, then reads the hero's state. The waits
 * fall just before or just after something expires, so a changed duration needs the waits around
 * it changed too.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroControlTests : HeroTest
{
    [Theory]
    [InlineData(AlignmentStatus.None, 1)]
    [InlineData(AlignmentStatus.ReverseMovement, -1)]
    [InlineData(AlignmentStatus.LockMovement, 0)]
    public void TheGentlestPushIsFullSpeedUnlessAStatusIsInTheWay(AlignmentStatus status, float factor)
    {
        var way = new Vector2(-0.6f, 0.8f);
        // The status outlasts the 1 s walk and is gone after the further 0.2 s, when the velocity
        // must be back to normal.
        Hero.AddBuff(status, 1.1f);
        // The vector has length 1, so this push has length 0.1 and must still give full Speed.
        Controls.Stick = way / 10;
        Seconds(1);
        Assert.InRange(Vector2.Distance(Hero.Position, way * Speed * factor), 0, 0.1f);
        Assert.Equal((factor < 0 ? MoveDirect.Right : MoveDirect.Left, "run"), (Hero.m_TowardDirect, Hero.m_SkeletonAnim.Current().Name));

        Seconds(0.2f);
        Assert.InRange(Vector2.Distance(Hero.m_RigidBody.Velocity, way * Speed), 0, 0.01f);
        Controls.Stick = Vector2.Zero;
        Frames(3);
        Assert.Equal((true, "idle"), (Hero.CheckIsStandStill(), Hero.m_SkeletonAnim.Current().Name));
    }

    [Fact]
    public void KeysSteerButNotWhileHeIsFrozenAsleepOrPaused()
    {
        Controls.Press(Key.D);
        // Freezing and sleep run out after 0.5 s, and the 0.2 s that opens the next round lets him
        // walk again. The pause is not lifted here, so it has to come last.
        foreach (var hold in new Action[] { () => Hero.StartFreezing(0.5f), () => Hero.DoSleepStart(0.5f), Hero.DoPause })
        {
            Seconds(0.2f);
            Assert.False(Hero.CheckIsStandStill());
            hold();
            var place = Hero.Position;
            Seconds(0.45f);
            Assert.Equal(place, Hero.Position);
        }
    }

    [Fact]
    public void HeFacesHisTargetAndKeepsThatSideForAWhileAfterLosingIt()
    {
        var target = new SceneObject("Target") { Position = new Vector2(-5, 0) };
        Hero.m_AutoAim = true;
        Hero.SetTargetAim(target);
        Assert.True(Hero.GetFirePoint().X < 0);

        Controls.Stick = Vector2.UnitX;
        target.Hide();
        // With the stick held right he still faces left at 1.9 s and has turned by 2.1 s.
        Seconds(1.9f);
        Assert.Equal((MoveDirect.Left, true), (Hero.m_TowardDirect, Hero.IsEmptyAim()));
        Seconds(0.2f);
        Assert.Equal(MoveDirect.Right, Hero.m_TowardDirect);
    }

    [Fact]
    public void AStatusRenewsItsTimeAndWaitsOutAPause()
    {
        Hero.AddBuff(AlignmentStatus.LockWeapon, 1);
        Seconds(0.8f);
        Hero.AddBuff(AlignmentStatus.LockWeapon, 1);
        InGameManager.IS_PAUSE = true;
        Seconds(2);
        InGameManager.IS_PAUSE = false;
        // The second AddBuff restarts the 1 s and the paused 2 s do not count, so the lock holds
        // at 0.9 s and is gone at 1.1 s.
        Seconds(0.9f);
        Assert.True(Hero.LOCK_WEAPON);
        Assert.Single(SceneObject.FindAll<CharacterAlignmentIcon>());
        Seconds(0.2f);
        Assert.False(Hero.LOCK_WEAPON);
        Assert.Empty(SceneObject.FindAll<CharacterAlignmentIcon>());
    }

    [Theory]
    [InlineData(1000, 250)]
    [InlineData(700, 0)]
    public void AFuseGoesThroughImmortalityAndItsKillEndsTheOtherStatuses(float health, float left)
    {
        // The fuse takes 75% of full health, not of what is left: 1000 - 750 = 250, while 700 -
        // 750 stops at 0.
        SetHealth(health);
        Hero.AddBuff(AlignmentStatus.ReverseMovement, 9);
        Hero.AddBuff(AlignmentStatus.FixedDmg_75HP, 1);
        // One status goes in before the fuse and one after it, both far longer than the wait, so
        // only his death can have ended them.
        Hero.AddBuff(AlignmentStatus.LockMovement, 9);
        Hero.DoImmortal(3);
        Seconds(1.1f);
        Assert.Equal((left, left > 0, left > 0), (Live.m_HP, Hero.LOCK_MOVEMENT, Hero.REVERSE_MOVEMENT));
    }

    [Fact]
    public void BackFromTheBenchAStatusHasWaitedRunOnOrEnded()
    {
        var statuses = Hero.m_CharacterAlignmentManager;
        foreach (var status in new[] { AlignmentStatus.LockWeapon, AlignmentStatus.Burn, AlignmentStatus.IceSlow }) Hero.AddBuff(status, 5);
        Hero.IS_ACTIVE = false;
        Seconds(2);
        Hero.IS_ACTIVE = true;
        statuses.SetBuffOnTakingControl();

        // Of 5 s, with 2 s spent on the bench, the lock keeps 5, the burn has 3 left and the ice
        // is gone.
        Assert.Equal(5, Some(statuses.Find(AlignmentStatus.LockWeapon)).CurrentTime);
        Assert.Equal(3, Some(statuses.Find(AlignmentStatus.Burn)).CurrentTime, 0.05f);
        Assert.Null(statuses.Find(AlignmentStatus.IceSlow));
    }

    [Fact]
    public void IceSlowsAndFireBurnsForTheirTime()
    {
        Hit(0, effect: new() { m_Type = DamEffect.Ice, m_EffectTime = 1 });
        Assert.Equal(Speed * (1 - GameConfigManager.getInstance().CF_HERO_DECREASE_SPEED_ICE), Hero.m_MoveSpeed);
        Seconds(1.1f);
        Assert.Equal(Speed, Hero.m_MoveSpeed);

        // The fire costs 0.5 * 20 = 10 health twice over its 2 s. Waiting 5 s would reveal a burn
        // that went on too long.
        Hit(0, effect: new() { m_Type = DamEffect.Fire, m_EffectTime = 2, m_EffectValue = 0.5f, m_Value = 20 });
        Seconds(5);
        Assert.Equal(MostHP - 2 * 10, Live.m_HP);
    }

    [Fact]
    public void EveryHeroStrikesWithEveryWeaponAndThenReturnsToHisPose()
    {
        var figure = Hero.m_SkeletonAnim;
        foreach (var model in DBHelper.GetListHeroConfigs().Select(config => Some(DBHelper.GetHeroFromConfig(config)).CalcStats()))
        {
            foreach (var weapon in DBHelper.GetAllConfigWeaponModels())
            {
                model.m_Weapon = weapon;
                Hero.SetHeroData(model, isInGame: true);
                Assert.Same(Some(GameUtils.LoadHeroSkeletonDataAsset(model)), figure.Data);
                Assert.Equal($"attack_{Some(Assets.Find<WeaponArt>(weapon.m_NameCode)).Pose}", Hero.GetWeaponAnimByPose());

                List<string> events = [];
                // The faster time scale only shortens the wait; the clip must still raise the
                // event that bears its own name before the attack ceases to exist.
                var attack = Hero.DoAnimAttack(timeScale: 8).OnEvent(events.Add);
                PlayUntil(() => !attack.Exists);
                Assert.Contains(Hero.GetWeaponAnimByPose(), events);
            }
        }
    }
}
