/*
 * Tries out scenery and small field objects one at a time: crates, signs, support items,
 * backdrops, a stretching map, coins, gems, traces and electric fire. Make creates the object from
 * a template or markup, the test triggers it or moves the hero to it, and time is run by a fixed
 * span or until a condition holds. ShyItem, declared at the end, stands for a support item that
 * refuses to show.
 */
using System.Numerics;
using Gildrun.Battle;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class SceneryTests : EmptyFieldTest
{
    [Fact]
    public void AShotWearsACrateDownAndShakesASign()
    {
        var crate = Make<ItemBoxController>("ItemBox", 2, -0.25f);
        var sign = Make<ShootableSignal>("ShootableSign", 3, -0.4f).Object.GetInChildren<Prop>();
        var shot = Make<SkillProjectile>("OldSwordWave");
        shot.m_Hero = Hero;
        shot.m_DmgRatio = 1;
        shot.StartMove(Vector2.UnitX, 8);

        // The sign stands behind the crate, so once it shakes the shot has already passed through
        // the crate.
        PlayUntil(() => sign?.Object.Rotation != 0, 1);
        // With a damage ratio of 1 the crate loses the hero's cached attack exactly once from its
        // 300 health.
        Assert.Equal(300 - Hero.m_ATKCache, crate.m_HP, 0.01f);
    }

    [Fact]
    public void ALayoutKeepsPlaceAndKindAndIgnoresWhatItCannotRead()
    {
        var (saved, loaded) = (Make<ItemBoxController>("ItemBox"), Make<ItemBoxController>("ItemBox", 3));
        saved.Position = new Vector2(1.5f, -2);
        saved.m_ItemType = ItemType.ItemSpeed;
        Assert.Equal("""{"x":1.5,"y":-2.0,"type":1}""", saved.UpdateData());

        loaded.ApplyData(saved.UpdateData());
        // The unreadable text comes after a good layout, so the check also shows that it does not
        // wipe what was applied before.
        loaded.ApplyData("rubbish");
        Assert.Equal((saved.Position, ItemType.ItemSpeed), (loaded.Position, loaded.m_ItemType));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASupportItemMeetsTheHeroUnlessItMayNotShow(bool shy)
    {
        var item = shy ? new SceneObject("Shy").Add<ShyItem>() : Make<ItemSupportBase>("HiddenChest");
        item.DoAppear();
        Seconds(0.1f);

        // The shy item finishes at once and is never given the hero; the other stays live and
        // knows him.
        Assert.Equal((shy, !shy, !shy), (item.IS_FINISH, item.IsLive, item.m_Hero == Hero));
    }

    [Fact]
    public void ABackdropRollsRoundWithoutAGap()
    {
        var backdrop = Make<ScrollBG>("""<ScrollBG backdrop="RespawnPoint" range="10" leftPos="-10"/>""");
        Seconds(1);

        // Neighbouring copies stay 10 apart, which is the range, so no gap opens between them as
        // they roll.
        Assert.Equal([-5f, 5, 15], backdrop.Object.Children.Select(copy => MathF.Round(copy.LocalPosition.X)).Order());
    }

    [Fact]
    public void AStretchingMapGrowsAtTheEdgeThatTheHeroReachesUnlessThatIsLimited()
    {
        var map = Make<MapControllerTileSize>("""
            <MapControllerTileSize limitX="true">
              <Sprite name="mainPart" picture="Frozen" tiled="true" size="6 6"/>
              <Sprite name="m_Sides" picture="Frozen" tiled="true" size="1 6" x="3"/>
              <Enclosure name="m_Edges" layer="HeroWall"/>
            </MapControllerTileSize>
            """);
        // The first place is past the right edge at 3, but X is limited, so nothing grows. The
        // second passes the top at 3 and adds 10, which moves the top to 13; the third passes that
        // and adds 10 more. The height becomes 6 + 20 = 26 and the centre rises by half the
        // growth, to 10.
        foreach (var place in new Vector2[] { new(3.2f, 0), new(0, 3.2f), new(0, 13.2f) })
        {
            Hero.Position = map.Position + place;
            Seconds(0.1f);
        }

        Assert.Equal(
            [(new Vector2(6, 26), new Vector2(0, 10)), (new Vector2(1, 26), new Vector2(3, 10))],
            map.Object.GetAllInChildren<Sprite>().Select(part => (part.Size, Vector2.Round(part.Object.LocalPosition))));
    }

    [Fact]
    public void ThingsAreSetDownOnTheGroundKeptUprightTetheredAndDetected()
    {
        // The wall is 2 high around -3, so its top is at -2, and a height of 0.5 sets the thing
        // down at -1.5.
        Wall(new Vector2(5, -3), new Vector2(4, 2));
        var thing = Make<CastPosToGround>("""
            <CastPosToGround height="0.5">
              <with><ReflexPlane/></with>
              <KeepRotation/> <RotateToTarget/>
              <Figure type="EvnAnim" data="ItemBox"/>
              <CircleCollider type="ColliderDetector" layer="HeroWall" isTrigger="true" radius="9"/>
            </CastPosToGround>
            """, 5);
        var met = new List<string>();
        // The quarter turn gives the checks meaning: it carries the plane's upward normal to (-1,
        // 0), while the KeepRotation child must still read 0.
        thing.Object.Rotation = 90;
        // Subscribed before any time runs, so that the hero's first contact is not missed.
        thing.Object.GetInChildren<ColliderDetector>()?.Entered += other => met.Add(other.Tag);
        thing.Object.GetInChildren<RotateToTarget>()?.m_Target = Hero.Object;
        Seconds(0.1f);

        Assert.Equal(-1.5f, thing.Position.Y, 0.01f);
        Assert.Equal(-1, thing.Get<ReflexPlane>()?.m_Normal.X ?? 0, 0.01f);
        Assert.Equal(0, thing.Object.GetInChildren<KeepRotation>()?.Object.Rotation ?? 1, 0.01f);
        Assert.Equal([thing.Position, Hero.Position], thing.Object.GetInChildren<Line>()?.Points);
        Assert.Equal("idle", thing.Object.GetInChildren<Figure>()?.Current().Name);
        Assert.Contains(GameTag.HERO, met);
    }

    [Fact]
    public void ACoinForShowLandsWhereItLeaptFromAndWaitsForTheHero()
    {
        var coin = Make<CoinDrop>("ShowCoin");
        coin.DropCoin(new Vector2(6, 3), 0.5f);
        PlayUntil(() => coin.IS_DROP_TO_GROUND, 2);
        Seconds(0.5f);
        // The coin comes down to the height it leapt from, not to a floor, and is still there half
        // a second later.
        Assert.Equal((3f, true), (coin.Position.Y, coin.IsLive));

        // The hit box need not lie at the hero's own position, so he is moved by the difference
        // that puts its centre 0.6 to the right of the coin.
        Hero.Position += coin.Position + new Vector2(0.6f, 0) - Hero.m_HitBox.Position;
        PlayUntil(() => !coin.IsLive, 1);
    }

    [Fact]
    public void AnEndlessGemTellsItsKindWhenItIsCollected()
    {
        var kinds = new List<object?>();
        // The observer must be added before the gem drops, because the gem lands on the hero's hit
        // box and is collected within the second.
        IngameNotificationCenter.DefaultCenter.AddObserver(NotificationKey.OnCollectEndlessGem, data => kinds.Add(data?["gem_type"]));
        var gem = Make<ItemDropController>("ItemDrop_EndlessGem");
        gem.DropItem(new DropItemData(), Hero.m_HitBox.Position);
        gem.SetImage((int)EndlessGemType.CritRate);
        Seconds(1);

        Assert.Equal([3], kinds);
    }

    [Fact]
    public void ATraceAndACartridgeGoOppositeWaysAndEnd()
    {
        var trace = BulletLine.Spawn(Template.Load("BulletLine"), Vector2.Zero, MoveDirect.Left);
        var cartridge = CartoucheController.SpawnCartouche(Template.Load("Cartridge"), Vector2.Zero, MoveDirect.Left);
        Assert.Equal(-10, trace?.Get<Line>()?.Points[1].X ?? 0, 0.01f);

        Seconds(0.2f);
        // The trace ran 10 to the left and is already gone, while the cartridge flies up and to
        // the right, against the shot.
        Assert.True(trace is { IsLive: false } && cartridge?.Position is { X: > 0, Y: > 0 });
        Seconds(3);
        Assert.False(cartridge?.IsLive);
    }

    [Fact]
    public void ElectricFireCracklesUntilItIsEnded()
    {
        var fire = Make<ElectricFireController>("ElectricFire");
        Assert.Contains(Sound.Playing, voice => voice.Loop && voice.Clip == fire.m_EmissionSound);

        // No time passes before the next check, so the loop has to stop within this call.
        fire.DoEndFire();
        Assert.DoesNotContain(Sound.Playing, voice => voice.Clip == fire.m_EmissionSound);
    }

    /// <summary>
    /// The values fit a parabola with its lowest point at the first shot: 20 + 80 * ((shot - 1) /
    /// 4)², which gives 20, then 20 + 5 = 25, then 100. With a single shot the first is also the
    /// last, so the chance is 100 at once.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 20)]
    [InlineData(5, 2, 25)]
    [InlineData(5, 5, 100)]
    [InlineData(1, 1, 100)]
    public void AChanceGrowsToCertaintyAtTheLastShot(float shots, float shot, float chance) =>
        Assert.Equal(chance, ParabolEquation.CreateEquation(20, shots).CalculateEquation(shot), 0.001f);

    /// <summary>
    /// Differs from its base only in refusing to show, which isolates that path through DoAppear.
    /// </summary>
    sealed class ShyItem : ItemSupportBase
    {
        public override bool CheckCanShow() => false;
    }
}
