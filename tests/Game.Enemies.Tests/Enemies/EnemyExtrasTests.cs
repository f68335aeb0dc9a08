/*
 * Checks the things around enemies: speech bubbles, warnings, position triggers, charge effects,
 * worn equipment, chests and the boss fence. Tests build their objects with Place or with Make,
 * which takes a template name or markup written in the test, then play for a set time and look at
 * the state that is left. The last test runs each boss that has a template, one after another in
 * the same scene, so it has to clear up between them.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class EnemyExtrasTests : EmptyFieldTest
{
    [Fact]
    public void AGemHolderTauntsAndBouncesOffAWall()
    {
        // The wall's near face is at 4.5, 1.5 units ahead of the runner. Hitting it squarely turns
        // the direction from 1 to -1.
        Wall(new Vector2(5, 0), new Vector2(1, 20));
        var runner = (E_EndlessBuffHolder)Place(EnemyNameCode.endless_orc_atk, new Vector2(3, 3));
        runner.m_CanChangeDirection = true;
        runner.enemyDirection = Vector2.UnitX;

        PlayUntil(() => runner.enemyDirection.X < -0.99f, 4);
        var bubble = Assert.Single(SceneObject.FindAll<CharacterBubbleChat>());
        runner.DoDisappear();
        // The bubble is an object of its own and has to go together with its speaker.
        Assert.False(bubble.IsLive);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void AGemHoldersWordsStandOverHisHeadAndWithinTheView(float x)
    {
        var runner = Place(EnemyNameCode.endless_orc_atk, Hero.Position + new Vector2(x, 0));
        PlayUntil(() => SceneObject.FindAll<CharacterBubbleChat>().Count > 0, 4);

        var words = SceneObject.FindAll<CharacterBubbleChat>()[0].Get<Rect>()!.CanvasArea;
        var head = Canvas.FromPixels(Camera.Main!.WorldToScreen(runner.GetTextFXPosition()));
        // The lower edge may lie from 1 below to 20 above the head. The canvas has its origin in
        // the middle, so half the view's width is its right edge; at 9 units out the words must be
        // kept from crossing it, while staying at least 100 wide.
        Assert.InRange(words.Min.Y, head.Y - 1, head.Y + 20);
        Assert.InRange(words.Max.X, words.Min.X + 100, Canvas.ViewSize.X / 2);
    }

    /// <summary>
    /// The event comes when its moment falls within the life: 1 lies within 1.1, and a moment of 0
    /// still counts with a life of 0. With a moment of 1 and no life, the warning is gone first. In
    /// each case it has ended by 1.5 s.
    /// </summary>
    [Theory]
    [InlineData(1, 1.1f, 1)]
    [InlineData(0, 0, 1)]
    [InlineData(1, 0, 0)]
    public void AWarningCallsBackUnlessItEndsFirst(float moment, float life, int expected)
    {
        int calls = 0;
        var warning = Make<E_SmallWarning>("SmallWarning");
        warning.m_TimeToPlayEvent = moment;
        warning.m_LifeTime = life;
        warning.m_OnEventPlay = _ => calls++;
        warning.Deploy();
        Seconds(1.5f);

        Assert.Equal((expected, false), (calls, warning.IsLive));
    }

    /// <summary>
    /// The markup lists the right trigger first, so the numbers must come from position: x = -3
    /// becomes 1 and x = 0 becomes 2. The hero touches the one at 0, which switches it off, while
    /// the children keep their order.
    /// </summary>
    [Fact]
    public void PositionTriggersAreNumberedFromTheLeftAndSpentByTheHero()
    {
        var row = Make<PosTriggerManager>("""
            <PosTriggerManager>
              <BoxCollider type="PosTrigger" layer="HeroWall" isTrigger="true" x="0"/>
              <BoxCollider type="PosTrigger" layer="HeroWall" isTrigger="true" x="-3"/>
            </PosTriggerManager>
            """);
        Seconds(0.1f);

        Assert.Equal([("PosTrigger_2", false), ("PosTrigger_1", true)], row.Object.Children.Select(one => (one.Name, one.Active)));
    }

    /// <summary>
    /// With a life of 1 s, the waves stop between 0.9 s and 1 s. The core outlasts them and is
    /// checked later when the sparks are kept, at 1.75 s instead of 1.25 s.
    /// </summary>
    [Theory]
    [InlineData(false, 1.25f)]
    [InlineData(true, 1.75f)]
    public void AChargeGoesByItselfJustBeforeItsTime(bool keepsSparks, float coreEnded)
    {
        var charge = Make<ChargeFX>("Charge");
        var (waves, sparks, core) = (Part("m_Trail"), Part("m_Seed"), Part("m_Center"));
        charge.StartCharge();
        charge.SetLifeTime(1, 2, keepsSparks);
        Seconds(0.9f);
        Assert.Equal((true, 2f), (waves.IsEmitting, core.Speed));
        Seconds(0.1f);
        Assert.Equal((false, keepsSparks, true), (waves.IsEmitting, sparks.IsEmitting, core.IsEmitting));
        Seconds(coreEnded - 1);
        Assert.False(core.IsEmitting);

        Particles Part(string name) => charge.Object.GetAllInChildren<Particles>().Single(part => part.Object.Name == name);
    }

    /// <summary>
    /// The hat is drawn one step above the body, so order 7 gives 8, even when the body's order
    /// changes after the hat is put on. A hat without an enemy to wear it destroys itself.
    /// </summary>
    [Fact]
    public void AnEnemyCanWearAHatAndAWeaponButAHatAloneGoes()
    {
        var orc = Make<EnemyController>("""
            <Enemy code="act1_orc1">
              <set name="m_SkeletonAnim"> <with><EnemyEquipManager/></with> <EnemyHat/> </set>
            </Enemy>
            """, 4);
        var alone = Make<ZombieHat>("""<Sprite type="ZombieHat" bind="m_Hat" picture="Gold"/>""");
        orc.m_SkeletonAnim.Order = 7;
        Seconds(0.1f);

        Assert.Equal(8, orc.Object.GetInChildren<Sprite>()?.Order);
        Assert.True(orc.m_SkeletonAnim.Get<EnemyEquipManager>()?.Equip(Assert.IsType<Picture>(Assets.Load<Picture>("Axe"))));
        Assert.True(alone.IsDestroyed);
    }

    [Fact]
    public void AChestStandsStillAndIsWornDown()
    {
        var chest = Make<ItemChest>("ItemChest", 1);
        var place = chest.Position;
        // Health is 50: the first hit of 30 leaves 20 and its knockback must not move the chest,
        // the second finishes it.
        chest.SetCalcStat(50, 0, 0, 0);
        chest.ResetData();
        chest.DoAppear();
        chest.DoHitted(Hit(30) with { m_Knockback = 5, m_ImpactDirect = Vector2.UnitX });
        Seconds(1);
        Assert.Equal((place, true), (chest.Position, chest.IS_ALIVE));

        chest.DoHitted(Hit(30));
        PlayUntil(() => !chest.IsLive, 2);
    }

    [Fact]
    public void EveryBossStaysInsideTheFence()
    {
        var fence = Scene.m_MissionController.m_MapController.m_BossFence;
        var escaped = new HashSet<BossNameCode>();
        // Kinds without a template cannot be placed and are skipped; the check that some remain
        // keeps the test from passing on an empty list.
        var bosses = Enum.GetValues<BossNameCode>().Where(kind => Template.Find($"{kind}") is not null).ToArray();
        Assert.NotEmpty(bosses);
        foreach (var kind in bosses)
        {
            Hero.Position = new Vector2(0, -4);
            fence.ShowFence();
            var boss = Place(kind, Vector2.Zero);
            // Looks 60 times, once each 0.25 s, for 15 s a boss. The fence is a circle round the
            // origin; a boss may stick out by one unit, the hero not at all. Offenders are
            // gathered so that a failure names all of them.
            for (int look = 0; look < 60; look++)
            {
                Seconds(0.25f);
                if (boss.Middle.Length() > fence.m_CircularRadius + 1 || Hero.Position.Length() > fence.m_CircularRadius) escaped.Add(kind);
            }
            // Takes away the boss and whatever it summoned, so that the next one starts alone.
            foreach (var enemy in SceneObject.FindAll<EnemyController>()) TrashMan.despawn(enemy.Object);
            BossFight.ClearUp();
        }

        Assert.Empty(escaped);
    }
}
