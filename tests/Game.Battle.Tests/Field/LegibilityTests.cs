/*
 * Kills a hundred orcs in one moment and checks that damage texts, death sounds and death effects
 * stay few, then drains and heals the hero to see his bar's filling change and change back.
 */
using Gildrun.Battle.Hud;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What keeps a crowded field readable, to the eye and to the ear.</summary>
public sealed class LegibilityTests : BattleTest
{
    [Fact]
    public void AHundredDeathsAtOnceAreAFewNumbersPuffsAndSounds()
    {
        Disarm();
        // A hundred steps of 3.6 degrees close a full circle, so the orcs stand evenly around the
        // hero.
        var crowd = Enumerable.Range(0, 100)
            .Select(i => Place(EnemyNameCode.act1_orc1, Hero.Position + Maths.Direction(i * 3.6f) * 2.5f)).ToList();
        Frames(2);
        foreach (var orc in crowd) orc.DoHitted(Hit(1000) with { m_IsCrit = true });

        Assert.InRange(SceneObject.FindAll<TextDMGEffect>().Count, 3, 10);
        Assert.Single(Sound.Playing, voice => voice.Clip?.Name.EndsWith("sfx_enemy_die") == true);
        PlayUntil(() => !crowd.Exists(orc => orc.IsLive));
        Assert.InRange(SceneObject.FindAll<Particles>().Count(effect => effect.Effect?.Name == "Effects/Death"), 3, 12);
    }

    [Fact]
    public void TheHerosBarIsRedWhileHeIsLow()
    {
        var bar = Assert.IsType<Bar>(Hero.m_BloodBar?.Get<Bar>());
        var healthy = bar.Filling;
        Hero.SetHPChange(-0.8f * Health, showTextHP: false);
        Hero.StartControl(resetState: false);
        Assert.Same(Assets.Load<Picture>("bar/foe"), bar.Filling);

        Hero.HealHeroRatio(0.5f, showText: false);
        // Same demands the very picture taken before the loss, not merely one that looks like it.
        Assert.Same(healthy, bar.Filling);
    }
}
