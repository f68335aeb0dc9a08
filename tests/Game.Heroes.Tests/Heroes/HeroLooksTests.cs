/*
 * Checks what is seen and heard of a hero: weapon art, gear, animation states, shadows, markers
 * and passing effects. Spawn takes an object from a template through TrashMan, and Make first
 * defines a small template in XML for components that need a figure or collider around them. The
 * animation tests record the clips as they start and compare the whole sequence, while the effect
 * tests measure how long something stays visible.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroLooksTests : HeroTest
{
    /// <summary>
    /// A named skin wins over rarity, so a Common weapon with skin 2 shows Crossbow_2. The word
    /// default, even with blanks around it, names no skin and leaves the choice to the rarity,
    /// which for Rare is the plain Crossbow.
    /// </summary>
    [Theory]
    [InlineData(ItemRarity.Rare, " default ", "Crossbow")]
    [InlineData(ItemRarity.Epic, "", "Crossbow_2")]
    [InlineData(ItemRarity.Common, "2", "Crossbow_2")]
    public void TheWeaponInHisHandShowsItsSkinOrItsRarity(ItemRarity rarity, string skin, string art)
    {
        Live.m_Weapon.m_Rarity = rarity;
        Hero.ReplaceWeaponImage(Live.m_Weapon, skin);
        Hero.UpdateWeapon();
        Assert.Same(Some(Assets.Find<WeaponArt>(art)), Hero.m_SkeletonAnim.Weapon);
    }

    [Fact]
    public void GearGoesOnlyIntoASlotThatHeHas()
    {
        Hero.m_EquipManager.EquipSlot(new EquipAsset("hat", Assets.Find<Picture>("Gold")));
        Hero.m_EquipManager.EquipSlot(new EquipAsset("saddle", Assets.Find<Picture>("Gold")));
        // Only the saddle, which has no slot, may report an error; the hat must go in quietly.
        ExpectError("saddle");
    }

    [Fact]
    public void StatesLeadToTheirClipsByWayOfTransitionsAndEventsSound()
    {
        // Walk and Rest are state names mapped to clips. The transition entry puts hitted between
        // run and idle.
        var states = Make<HeroAnimHandler>("""
            <Figure type="HeroAnimHandler" data="Knight" statesAndAnimations='{"Walk": "run", "Rest": "idle"}'
                    transitions='{"run": {"idle": "hitted"}}'>
              <with><HandleEventWithAudio eventName="attack_gun1" sound="sfx_crossbow" basePitch="1.5"/></with>
            </Figure>
            """);
        List<string> played = [];
        Some(states.Get<Figure>()).Started += play => played.Add(play.Name);

        // Fly has no clip in the map and must leave the running one alone, so it adds nothing to
        // the recorded list.
        foreach (string state in new[] { "Walk", "Fly", "Rest" }) states.PlayAnimationForState(state);
        Seconds(1);
        states.PlayOneShot("attack_gun1");
        // The clip's event plays the sound near its base pitch of 1.5, so the check allows 0.1
        // either way.
        PlayUntil(() => Sound.Playing.Any(voice => voice.Pitch is >= 1.4f and <= 1.6f));
        Seconds(2);
        // The last idle was not asked for: a one-shot gives way to the state that was playing
        // before it.
        Assert.Equal(["run", "hitted", "idle", "attack_gun1", "idle"], played);
    }

    [Fact]
    public void AStateIsPlayedOnAndOnUntilAnotherIsWantedAndItsEventsAreActedOn()
    {
        var states = Make<CharacterAnimationController>("""
            <Figure type="CharacterAnimationController" data="Knight">
              <with><AnimationEventController eventName="attack_gun1"/></with>
            </Figure>
            """);
        List<string> seen = [];
        Some(states.Get<Figure>()).Started += play => seen.Add(play.Name);
        Some(states.Get<AnimationEventController>()).EndEvent += () => seen.Add("told");
        states.AddAction("attack_gun1", () => seen.Add("forgotten"));
        // A second action for the same event replaces the first. The word forgotten is not
        // filtered out below, so it would break the comparison if the first still ran.
        states.AddAction("attack_gun1", () => seen.Add("done"));

        // The two names differ only in case and mean one state, so the second request lets the
        // clip play on.
        foreach (string state in new[] { "run", "Run" }) states.PlayAnim(state);
        Seconds(2);
        var attack = states.Run(states.PlayAttackAnimationTillEnd("attack_gun1"));
        PlayUntil(() => !attack.IsRunning, 2);
        states.PlayAnim("idle");
        Assert.Equal(["run", "attack_gun1", "idle"], seen.Except(["told", "done"]));
        // Sorted, because the order in which the action and the EndEvent are told does not matter
        // here.
        Assert.Equal(["done", "told"], seen.Intersect(["told", "done"]).Order());
    }

    /// <summary>
    /// The rows fit 1 - height / 5 kept between 0.3 and 1: 2.5 gives 0.5, 4 would give 0.2 but
    /// stops at 0.3, and a target below the ground does not enlarge the shadow.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(2.5f, 0.5f)]
    [InlineData(4, 0.3f)]
    public void AShadowKeepsToTheGroundAndShrinks(float height, float scale)
    {
        var shadow = Spawn<FollowedShadow>("FollowedShadow");
        shadow.m_Target = new SceneObject("Jumper") { Position = new Vector2(2, height) };
        Frames(1);
        Assert.Equal((new Vector2(2, 0), scale), (shadow.Position, shadow.Object.LocalScale.X));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASoulFliesIntoTheHeroAndThenBackToItsPool(bool smooth)
    {
        var soul = Spawn<FXSoul>("FXSoul");
        soul.Position = new Vector2(4, -3);
        soul.m_SmoothMove = smooth;
        soul.SetHero(Hero);
        PlayUntil(() => !soul.IsFlying, 2);
        Assert.InRange(Vector2.Distance(soul.Position, Hero.m_HitBox.Position), 0, 0.8f);
        // After landing, the soul stays a moment before it goes back, so it is checked only now.
        Seconds(1.1f);
        Assert.False(soul.IsLive);
    }

    [Fact]
    public void EffectsAreSeenForTheirTime()
    {
        var (portal, blink, melt) = (Spawn<PortalGateController>("Portal"), Spawn<FXBlink>("FXBlink"), Spawn<FXMelt>("FXMelt"));
        var (booms, jaws, dust) = (Spawn<FXBoomSeri>("FXBoomSeri"), Spawn<JawsSpawn>("JawsSpawn"), Spawn<FXHeroTrail>("FXHeroTrail"));
        var marker = Spawn<HawkeyeAimTarget>("HawkeyeAimTarget");
        // The melt has to be started here because its case below measures the time from EndEffect.
        melt.StartFX(Vector2.One, MoveDirect.Left);
        (Action Start, Func<bool> IsThere, float Seconds)[] cases =
        [
            (() => portal.StartGate(1), () => portal.IsLive, 0.4f + 1.5f + 0.3f),
            (() => blink.StartEffect(Vector2.One, MoveDirect.Left, speed: 10, time: 0.3f), () => blink.IsLive, 0.5f),
            (melt.EndEffect, () => melt.IsLive, 0.4f),
            (() => marker.AutoHide(1), () => marker.IsLive, 1.5f),
            (booms.DoBoom, () => booms.Object.GetAllInChildren<Particles>().Count < 5, 2),
            (jaws.StartAction, () => jaws.Object.GetInChildren<Particles>() is not { IsPlaying: false }, 0.7f),
            (dust.PlayJumpFX, () => Some(dust.Object.GetInChildren<Particles>()).IsPlaying, 0.35f),
        ];
        // The cases run one after another, each timed from its own start. For the booms the time
        // ends when the fifth Particles appears, and for the jaws when theirs exists and has
        // stopped, so a missing one counts as still there.
        foreach (var (start, isThere, seconds) in cases)
        {
            float began = Clock.Time;
            start();
            PlayUntil(() => !isThere());
            Assert.Equal(seconds, Clock.Time - began, 0.08f);
        }
        // From x = 1 it moves left at speed 10 for 0.3 s, which is 3 units, and ends at -2.
        Assert.Equal(new Vector2(-2, 1), blink.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMarkerAppearsOnItsTargetUnlessItHasLetGoByThen(bool holds)
    {
        var marker = Spawn<HawkeyeAimTarget>("HawkeyeAimTarget");
        marker.SetTarget(Hero.Object, delayShow: 0.2f);
        // Letting go before the 0.2 s are up must cancel the pending appearance.
        if (!holds) marker.SetTarget(null, delayShow: 0);
        // He moves after the marker was given its target, so a position remembered from that
        // moment would be wrong.
        Hero.Position = Vector2.One;
        Seconds(0.3f);
        Assert.Equal((holds, holds), (marker.Object.GetInChildren<Ring>() is not null, marker.Position == Vector2.One));
    }

    [Fact]
    public void AThingTurnsToWhereItWentAndItsTriggerTellsWhomItMet()
    {
        var thing = Make<ColliderEventController>("""
            <Object type="ColliderEventController" y="3">
              <with> <RotateMoveDirect deltaTime="0.1"/> <Body/> <CircleCollider radius="0.1" isTrigger="true"/> </with>
            </Object>
            """);
        List<Collider> met = [];
        thing.OnTriggerEnterAction += met.Add;
        var body = Hero.Get<Collider>();
        // From y = 3 at speed 5 it passes through the hero at the origin and ends below him within
        // the second.
        Some(thing.Get<Body>()).Velocity = new Vector2(0, -5);
        Seconds(1);
        Assert.Contains(body, met);
        // Downward is -90 degrees; the difference of angles accepts 270 as the same direction.
        Assert.Equal(0, Maths.DeltaAngle(thing.Object.Rotation, -90), 0.01f);
    }

    static T Make<T>(string xml) where T : Component
    {
        // The path comes from the type's name, so samples for different components do not
        // overwrite each other.
        string path = $"Tests/{typeof(T).Name}Sample";
        Template.Define(path, xml);
        return Spawn<T>(path);
    }

    static T Spawn<T>(string template) where T : Component => Some(TrashMan.spawn<T>(Template.Load(template)));
}
