/*
 * Runs boss behaviours one at a time on a golem and checks how long each lasts, how often it calls
 * its hooks and how far it carries him. The constructor fixes his speed at 2, so the expected ways
 * and times can be worked out by hand. Tell is handed over as a hook and counts into m_Told, while
 * SecondsOf switches to a behaviour and measures the game time until it is no longer active.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Behaviours by themselves, lent to a golem who walks two units a second.</summary>
public class BossBehaviorTests : BossTest
{
    /// <summary>
    /// Tolerance in seconds, needed because the end of a behaviour is noticed only at the next step
    /// of the game clock.
    /// </summary>
    const float Slack = 0.12f;

    readonly BossController m_Golem;
    int m_Told;

    public BossBehaviorTests()
    {
        m_Golem = Enter(BossNameCode.act1_golem1, distance: 30);
        m_Golem.m_MoveSpeed = 2;
    }

    /// <summary>
    /// Read from the clip itself, so the expected times follow when the animation changes length.
    /// </summary>
    float ThrowSeconds => m_Golem.m_SkeletonAnim.SecondsOf("skill2");

    /// <summary>
    /// Ways follow from speed 2 times the behaviour's factor. The run makes 2 * 1.5 = 3 units a
    /// second, so 10 units take 10 / 3 seconds and 0.3 more; its two calls are OnRun and OnEndRun.
    /// One plain charge makes 2 * 2.5 = 5 units a second for 2 seconds, and two of them give 20
    /// units.
    /// </summary>
    [Theory]
    [InlineData("run", 0, 2, 10, 10 / 3f + 0.3f)]
    [InlineData("running shots", 0, 6, 10, 2)]
    [InlineData("plain charge twice", 0, 2, 20, 2 * (1 + 2 + 1))]
    [InlineData("shot without a clip", 1, 1, 0, 1)]
    [InlineData("hovering shot", 0.7f, 1, 0, 0.7f)]
    [InlineData("chase", 1.5f, 1, 3, 1.5f)]
    [InlineData("walk to where it stands", 0, 1, 0, 0)]
    public void ItTellsItsHooksGoesItsWayAndEndsOnTime(string kind, float limit, int told, float way, float seconds)
    {
        var from = m_Golem.Position;

        Assert.Equal(seconds, SecondsOf(Make(kind), limit), Slack);
        Assert.Equal(told, m_Told);
        Assert.Equal(way, Vector2.Distance(from, m_Golem.Position), 0.4f);
    }

    [Fact]
    public void AShootingChargeFiresAfterEachStretchOfItsWay()
    {
        List<float> heights = [];
        var charge = new PunchTowardAndShootWithAnimBehavior(m_Golem, "skill1", 2.5f, 3)
        {
            OnShoot = () => heights.Add(m_Golem.Position.Y),
        };
        SecondsOf(charge);
        // A little more play lets a surplus shot show up, which the exact count of 4 would then
        // reject.
        Seconds(0.1f);

        Assert.Equal(4, heights.Count);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.Equal(3, pair.First - pair.Second, 0.3f));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVolleyThatOutlastsItsClipIsWaitedForOnlyIfAsked(bool waits)
    {
        Assert.NotNull(m_Golem.m_CurGun);
        // The gun is cloned before it is changed, so the slow batches are set on a copy and not on
        // the object the golem was given.
        m_Golem.m_CurGun = m_Golem.m_CurGun.Clone();
        m_Golem.m_CurGun.m_BatchCount = 3;
        m_Golem.m_CurGun.m_BatchDelay = 1;

        float seconds = SecondsOf(new ShootingBehavior(m_Golem, "skill2", "skill2") { waitAfterDoneShooting = waits });

        // Without waiting the behaviour ends while the volley still runs, so m_Attacking is still
        // set. With waiting the flag is down, and the time exceeds the clip by more than a second.
        Assert.Equal(!waits, m_Golem.m_Attacking);
        Assert.Equal(waits, seconds > ThrowSeconds + 1);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void ALastSlamTakesTwiceAsLongAndHasItsOwnHook(bool hasLast, int clips)
    {
        int last = 0;
        var slams = new TrollShockwaveAttackBehavior(m_Golem, "skill2", "skill2") { totalAttackTimes = 1, isDoLastHit = hasLast };
        slams.OnShootProjectile = Tell;
        slams.OnLastShoot = () => last++;

        // One ordinary slam takes one clip and the last one two, hence 3 or 1. OnShootProjectile
        // is told once in both rows, so the last slam must not call it.
        Assert.Equal(clips * ThrowSeconds, SecondsOf(slams), Slack);
        Assert.Equal((1, hasLast ? 1 : 0), (m_Told, last));
    }

    [Theory]
    [InlineData(EnemyNameCode.act17_bee4, "skill2", 3)]
    [InlineData(EnemyNameCode.act17_bee4, "never told", 0)]
    [InlineData(EnemyNameCode.None, "skill2", 0)]
    public void ATimedSwarmComesAtItsEventAndTheSummonsEndsWithItsClip(EnemyNameCode kind, string eventName, int count)
    {
        var summons = new Bat3Summon(m_Golem, kind, 3, "skill2", eventName);
        // The bees wait for the named event in the clip, so none may be there right after the
        // switch. An unknown event or the kind None brings none at all, yet the summons still
        // lasts exactly one clip.
        summons.Initialize();
        m_Golem.SwitchBehavior(summons, false, 0);
        Assert.Empty(summons.enemiesSummoned);

        Assert.Equal(ThrowSeconds, SecondsOf(summons), Slack);
        Assert.Equal(count, summons.enemiesSummoned.Count());
    }

    [Fact]
    public void APoseCanBeLetGoEarly()
    {
        var pose = new WaitAndDoStuffBehavior(m_Golem, "skill1", 60) { OnEndDoSomething = Tell };
        // Set after construction because an initializer cannot refer to the object it builds. The
        // pose would hold for 60 seconds, but its own hook ends it, and OnEndDoSomething must
        // still be told once.
        pose.OnDoSomething = pose.EndDoSomethingImmediate;

        Assert.InRange(SecondsOf(pose), 0.1f, 3);
        Assert.Equal(1, m_Told);
    }

    /// <summary>
    /// "walk to where it stands" has no arm of its own and takes the default one, as a mistyped
    /// kind would. Its destination is the golem's place at the time of the call.
    /// </summary>
    BossBehavior Make(string kind) => kind switch
    {
        "run" => new RunTowardBehavior(m_Golem, "run", 1.5f) { OnRun = Tell, OnEndRun = Tell },
        "running shots" => new DragonShootRunning(m_Golem, "run", 2.5f) { OnShoot = Tell },
        "plain charge twice" => new PunchTowardSimpleAnimBehavior(m_Golem, "run", 2.5f) { m_PunchTime = 2, OnPunch = Tell },
        "shot without a clip" => new ShootingNoAnimBehavior(m_Golem) { OnShootProjectile = Tell },
        "hovering shot" => new BeeShootingBehavior(m_Golem, "run") { OnShootProjectile = Tell },
        "chase" => new MovingBehavior(m_Golem) { OnStartMove = Tell },
        _ => new MovingTowardPosBehavior(m_Golem, 2) { destination = m_Golem.Position, OnStartMove = Tell },
    };

    void Tell() => m_Told++;

    /// <summary>
    /// A limit of 0 means none: SwitchBehavior then gets false, and the behaviour has to end by
    /// itself.
    /// </summary>
    float SecondsOf(BossBehavior behavior, float limit = 0)
    {
        float start = Clock.Time;
        m_Golem.SwitchBehavior(behavior, limit > 0, limit);
        PlayUntil(() => !behavior.IS_ACTIVE, 20);
        return Clock.Time - start;
    }
}
