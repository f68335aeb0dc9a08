/*
 * Moves the hero over different grounds and checks map tiles, walls, the boss fence, loot boxes
 * and the return of stragglers. Where a test needs a certain ground, Lay replaces the scene's map
 * and fits the walls and the camera to it. JumpTo then teleports the hero, while Walk steers him
 * with the stick for a time. Map is read afresh from the mission controller at each use, so after
 * Lay it gives the new map.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class MapTests : BattleTest
{
    static GameCameraController View => Scene.m_CameraController;
    static MapControllerGenerate Map => Scene.m_MissionController.m_MapController;

    [Fact]
    public void TheMapAroundAWalkingHeroIsSteadyAndBounded()
    {
        var atHome = PropsInView();
        Assert.NotEmpty(atHome);
        // The last jump ends at (600, 400). Counting after each jump makes a map that keeps its
        // old tiles fail on the way.
        for (int step = 1; step <= 200; step++)
        {
            JumpTo(new Vector2(3, 2) * step);
            Assert.InRange(Map.m_AllMapParts.Count, 4, 30);
        }
        // Hidden props are counted too, so hiding old ones without reusing them would break the
        // upper bound.
        Assert.InRange(SceneObject.FindAll<MapProp>(includeHidden: true).Count, 20, 400);

        JumpTo(Vector2.Zero);
        // The same places and pictures must come back, so what a tile shows may not depend on the
        // route taken to it.
        Assert.Equal(atHome, PropsInView());
    }

    [Fact]
    public void EveryGroundCanBeLaidWithSpotsBetweenItsWalls()
    {
        foreach (var type in Enum.GetValues<MapPartType>().Where(type => type != MapPartType.None))
        {
            var map = Lay(type);
            var spots = map.m_AllMapParts.SelectMany(part => part.m_MapBoxLocations).Select(spot => spot.Position).ToList();
            Assert.NotEmpty(spots);
            // KeepInside gives back the same point only if it needs no moving, so equality shows
            // that the spot keeps 0.3 from the walls.
            Assert.All(spots, spot => Assert.Equal(spot, map.KeepInside(spot, margin: 0.3f)));
        }
    }

    [Theory]
    [InlineData(MapPartType.Forest, MapExpandType.Infinity, 2, -1)]
    [InlineData(MapPartType.Bridge, MapExpandType.OnlyVertical, 0, -1)]
    [InlineData(MapPartType.Dungeon, MapExpandType.Square, 0, 0)]
    public void AMapGrowsAsItsGroundSays(MapPartType type, MapExpandType growth, int column, int row)
    {
        var map = Lay(type);
        // One point is looked up on all three grounds: the forest has a tile for it at column 2,
        // the bridge stays in column 0 because it grows only vertically, and the dungeon answers
        // with its single tile (0, 0).
        Assert.Equal((growth, (column, row)), (map.m_MapExpandType, map.SearchMapPartFromPos(new Vector2(20, -5.2f))));
    }

    [Theory]
    [InlineData(MapPartType.Bridge, 1, 0.2f)]
    [InlineData(MapPartType.Bridge, -1, -1)]
    [InlineData(MapPartType.Dungeon, 1, 1)]
    [InlineData(MapPartType.Dungeon, -0.3f, -1)]
    public void WallsHoldTheHeroAndTheView(MapPartType type, float x, float y)
    {
        var map = Lay(type);
        Walk(new Vector2(x, y), seconds: 12);

        // Two margins bracket the hero. At -0.1 he is left alone, so he is not beyond the wall; at
        // 0.6 he would be moved, so he has really reached it and did not stop short.
        Assert.Equal(Hero.Position, map.KeepInside(Hero.Position, margin: -0.1f));
        Assert.NotEqual(Hero.Position, map.KeepInside(Hero.Position, margin: 0.6f));
        // The left edge of the view is measured, so its furthest right place is the map's right
        // edge less the width of the view.
        Assert.InRange(View.View.Min.X, map.Seen.Min.X - 0.01f, map.Seen.Max.X - View.m_WidthToView + 0.01f);
        Assert.True(View.CheckPointInsideCamera(Hero.Position));
    }

    [Theory]
    [InlineData(-15.63f)]
    [InlineData(-5.64f)]
    [InlineData(-5.27f)]
    public void NeitherOneTreeNorTwoCatchAHeroWhoRunsStraightOn(float y)
    {
        Disarm();
        Lay(MapPartType.WoodlandEdge);
        JumpTo(new(-16, y));
        // Progress is checked every two seconds, so a hero who is caught halfway fails there and
        // the message tells where he stands.
        for (int way = 0; way < 6; way++)
        {
            float from = Hero.Position.X;
            Walk(Vector2.UnitX, seconds: 2);
            Assert.True(Hero.Position.X > from + 1, $"He stands at {Hero.Position}");
        }
    }

    [Theory]
    [InlineData(MapPartType.Forest, 34)]
    [InlineData(MapPartType.Forest, 180)]
    [InlineData(MapPartType.Bridge, 80)]
    [InlineData(MapPartType.Bridge, 250)]
    public void TheFenceHoldsAndHurtsUntilItFallsIntoEXP(MapPartType type, float angle)
    {
        Disarm();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 100_000;
        var fence = Lay(type).m_BossFence;
        Hero.Position = Maths.Direction(angle) * 4;
        fence.ShowFence();
        Walk(Maths.Direction(angle), seconds: 2.4f);
        // He starts 4 units out, and pushing outwards for 2.4 seconds must cost nothing yet; the
        // loss has to come in the next eight.
        Assert.Equal(100_000, Health);

        Walk(Maths.Direction(angle), seconds: 8);
        // A circular fence limits the distance from the centre. Otherwise only the height counts,
        // because the hero may slide sideways along the fence.
        Assert.InRange(fence.m_IsCircularFence ? Hero.Position.Length() : MathF.Abs(Hero.Position.Y), 4, 5.1f);
        Assert.True(Health < 100_000 && UserData.GetIsFinishTutItem(TutorialItem.Fence));

        // Counted before the fence yields and hides, since no post is left to count afterwards.
        // One EXP drop is expected for each.
        int posts = fence.m_ListFence.Count;
        fence.YieldExp();
        fence.HideFence();
        Assert.Equal(posts, Scene.m_ExpDropCount);
        Assert.Empty(SceneObject.FindAll<E_Fence>());

        Scene.ClearAllMapItems();
        Walk(Maths.Direction(angle), seconds: 3);
        // More than 6 is beyond the 5.1 at which the fence held him, so nothing solid may remain.
        Assert.True(Hero.Position.Length() > 6);
    }

    [Fact]
    public void AFenceThatRisesOnAChestThrowsItInside()
    {
        Disarm();
        var map = Lay(MapPartType.Forest);
        float radius = map.m_BossFence.m_CircularRadius;
        foreach (float x in new[] { radius - 0.4f, radius + 2, radius + 4, radius - 3 })
            Scene.SpawnItemDrop(new(RewardType.perk_chest), new Vector2(x, 0));
        Seconds(1);
        // This chest is dropped just before the fence rises, whereas the others have had a second
        // to settle.
        Scene.SpawnItemDrop(new(RewardType.perk_chest), new Vector2(radius, 0));

        BossFight.RaiseFence(map, Vector2.Zero);
        Seconds(1);
        // Chests at radius - 0.4, radius and radius + 2 all end 1 inside the fence. The ones at
        // radius - 3 and radius + 4 are too far from it and stay.
        Assert.Equal([radius - 3, radius - 1, radius - 1, radius - 1, radius + 4], Scene.m_ListItemDrops.Select(chest => chest.Position.X).Order());
        Assert.All(Scene.m_ListItemDrops, chest => Assert.True(chest.IS_ACTIVE));
    }

    [Fact]
    public void BoxesComeByTheClockButNotDuringABossFight()
    {
        Disarm();
        Map.m_CreateBoxes = true;
        Map.m_BoxSpawnInterval = 2;
        Map.m_BoxesPerSpawn = 3;
        Map.m_BoxSpawnDistanceMinScale = 0;
        Map.m_BoxSpawnDistanceMaxScale = 0;
        Scene.m_IsFightingBoss = true;
        Seconds(3);
        Assert.Empty(Boxes());

        Scene.m_IsFightingBoss = false;
        // Just over one interval of 2 seconds brings one batch of three, and Distinct also fails
        // if two boxes share a spot.
        Seconds(2.1f);
        Assert.Equal(3, Boxes().Select(box => box.Position).Distinct().Count());
    }

    [Fact]
    public void ABoxOrderedFarAwayWaitsForItsTileAndABrokenOneFreesItsSpot()
    {
        Disarm();
        Lay(MapPartType.Bridge);
        Map.m_BoxSpawnDistanceMinScale = Map.m_BoxSpawnDistanceMaxScale = 5;
        // Eighty orders are more than the spots can take, so the number of boxes found on arrival
        // is the room there is.
        for (int i = 0; i < 80; i++) Map.SpawnBoxAtRandomLocation();
        Assert.Empty(Boxes());

        JumpTo(new Vector2(0, 5 * Map.m_ExpandDistance));
        int room = Boxes().Count;
        Assert.InRange(room, 4, 30);

        Boxes()[0].ForceDie();
        Map.m_BoxSpawnDistanceMinScale = Map.m_BoxSpawnDistanceMaxScale = 0;
        Map.SpawnBoxAtRandomLocation();
        Map.SpawnBoxAtRandomLocation();
        // One box was broken and two were ordered, so one fills the freed spot and the other finds
        // none. A spot that was not freed would leave room - 1.
        Assert.Equal(room, Boxes().Count);
    }

    [Fact]
    public void AHeroWhoWalksIntoABoxSaysThatAHitBreaksIt()
    {
        Disarm();
        Lay(MapPartType.Bridge);
        Map.m_BoxSpawnDistanceMinScale = Map.m_BoxSpawnDistanceMaxScale = 0;
        Map.SpawnBoxAtRandomLocation();
        JumpTo(Boxes()[0].Position - 2 * Vector2.UnitY);
        Assert.False(UserData.GetIsFinishTutItem(TutorialItem.Box));

        Walk(Vector2.UnitY, seconds: 1);
        Assert.True(UserData.GetIsFinishTutItem(TutorialItem.Box));
    }

    [Fact]
    public void StragglersAreBroughtBackAroundTheHeroOrBetweenTheWalls()
    {
        Disarm();
        var orc = Place(EnemyNameCode.act1_orc1, new Vector2(60, 0));
        float radius = orc.m_ZombieData.m_SpawnRadius * RunData.m_CameraRatioScale;
        PlayUntil(() => orc.Position.Length() < radius + 0.5f, mostSeconds: 5);
        Assert.InRange(orc.Position.Length(), radius - 0.5f, radius + 0.5f);

        var bridge = Lay(MapPartType.Bridge);
        // Repeated because a single relocation could land between the walls by luck.
        for (int i = 0; i < 50; i++)
        {
            var place = Scene.RelocateEnemy(orc);
            Assert.Equal(place, bridge.KeepInside(place, margin: 0.1f));
            // On the bridge the radius is kept along Y alone, as the walls leave no room for a
            // full circle.
            Assert.Equal(radius, MathF.Abs(place.Y - Hero.Position.Y), 0.001f);
        }

        Lay(MapPartType.Dungeon);
        Assert.False(Scene.CheckAllowRelocate());
    }

    /// <summary>
    /// Installs a new map in place of the scene's own. The old one is destroyed at once so that the
    /// two never stand together, and the scene's wall limits and the camera are then set from the
    /// new one. Boxes by the clock are switched off, so tests count only those they order.
    /// </summary>
    static MapControllerGenerate Lay(MapPartType type)
    {
        Map.Object.DestroyNow();
        var map = MapControllerGenerate.Create(type);
        Assert.NotNull(map);
        Scene.m_MissionController.m_MapController = map;
        map.m_CreateBoxes = false;
        (Scene.minWallPos, Scene.maxWallPos) = map.Inside;
        View.KeepWithin(map);
        return map;
    }

    /// <summary>
    /// Brings the camera along without its usual glide, then runs two frames so that the map can
    /// react to the new place.
    /// </summary>
    static void JumpTo(Vector2 place)
    {
        Hero.Position = place;
        View.m_CameraFollow.ForceUpdateOffset();
        Frames(2);
    }

    /// <summary>
    /// Only the direction of way matters, since it is normalized. The stick is released at the end,
    /// or the hero would walk on through the steps that follow.
    /// </summary>
    static void Walk(Vector2 way, float seconds)
    {
        Controls.Stick = way.Normalized();
        Seconds(seconds);
        Controls.Stick = Vector2.Zero;
    }

    static List<E_LootBox> Boxes() => SceneObject.FindAll<E_LootBox>().FindAll(box => box.IS_ALIVE);

    static HashSet<(Vector2, string?)> PropsInView() =>
        [.. SceneObject.FindAll<Prop>().Where(prop => View.View.Contains(prop.Position)).Select(prop => (prop.Position, prop.Art?.Name))];
}
