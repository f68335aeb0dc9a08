/*
 * Checks the waking, the rotation and the extra lives of a super boss by means of Giant, a small
 * boss defined here. The constructor spawns it and lets it appear but leaves it asleep, so each
 * test calls DoActive itself. Giant writes each step of its rotation into Deeds, which the tests
 * compare.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Core;

namespace Gildrun.Tests;

public class SuperBossTests : BossTest
{
    readonly Giant m_Giant;

    public SuperBossTests()
    {
        // The template names Giant as its type, which is how spawning a BossController yields one.
        var template = Template.Define("Tests/GiantBoss", """<Boss code="act1_golem1" type="Giant"/>""");
        m_Giant = Assert.IsType<Giant>(TrashMan.spawn<BossController>(template, new Vector2(0, 20)));
        m_Giant.SetCalcStat(BossHealth, 10, 10, 2);
        m_Giant.ResetData();
        m_Giant.m_NotFromGroup = true;
        m_Giant.DoChangeTargetAttack();
        m_Giant.DoAppear();
    }

    [Fact]
    public void ItWaitsUntouchableUntilItIsWokenAndThenGoesThroughItsRotation()
    {
        Seconds(1);
        Assert.False(Hit(m_Giant, 1));
        Assert.Empty(m_Giant.Deeds);

        m_Giant.DoActive();
        Assert.True(Hit(m_Giant, 1));
        // One round gives three entries: one from the attack, then two from the start and the end
        // of the rest.
        PlayUntil(() => m_Giant.Deeds.Count == 3);

        Assert.Equal(["throws", "holds", "lets go"], m_Giant.Deeds);
        Assert.InRange(Vector2.Distance(m_Giant.Position, Giant.Post), 0, 0.2f);
    }

    [Fact]
    public void WithThreeLivesItRisesTwiceEachTimeStronger()
    {
        m_Giant.m_IsSurvival = true;
        m_Giant.m_Lives = 3;
        m_Giant.DoActive();

        // Each blow far exceeds the health and costs a life. It rises with 5 percent of the first
        // 1000 more each time, 1050 and then 1100, and the third blow leaves 0.
        foreach (float health in new[] { 1050, 1100, 0 })
        {
            Hit(m_Giant, 5000);
            Assert.Equal(health, m_Giant.m_HP, 0.1f);
        }
        Assert.False(m_Giant.IS_ALIVE);
    }

    sealed class Giant : SuperBossController
    {
        public static readonly Vector2 Post = new(4, 20);

        public List<string> Deeds { get; } = [];

        protected override BossRotation BuildRotation() => new()
        {
            Move = new MovingTowardPosBehavior(this, 2) { destination = Post },
            Attacks = [new DoSomethingBehavior(this, "skill2", "skill2") { OnDoSomething = () => Deeds.Add("throws") }],
            Rest = new WaitAndDoStuffBehavior(this, "skill1", 1)
            {
                OnDoSomething = () => Deeds.Add("holds"),
                OnEndDoSomething = () => Deeds.Add("lets go"),
            },
        };
    }
}
