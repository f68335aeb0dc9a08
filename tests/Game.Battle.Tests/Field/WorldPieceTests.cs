/*
 * Checks which story worlds lay pieces on their ground, where those pieces may stand, when traps
 * begin to appear and how a beam's damage keeps pace with the world. The first test reads ground
 * data alone, while the others enter a world and look at its live map. Pieces are told from other
 * map children by the path of their template.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The pieces and traps that a story world lays by itself.</summary>
public sealed class WorldPieceTests : BattleTest
{
    static MapControllerGenerate Map => Scene.m_MissionController.m_MapController;

    /// <summary>
    /// Built anew at each read, so two reads differ once the map has laid or removed pieces.
    /// </summary>
    static List<Collider> Pieces =>
        [.. Map.Object.Children.Where(IsPiece).Select(piece => piece.Get<Collider>()!)];

    [Fact]
    public void OnlyTheChosenWorldsHavePieces()
    {
        // One entry for each pair of world and name, in the order of the worlds, because the
        // comparison below heeds order.
        var found = from world in Enumerable.Range(1, GameUtils.GetMaxWorldAvail())
                    from name in GroundOf(world).Pieces.Select(piece => piece.Name).Distinct()
                    select $"{world} {name}";

        string[] chosen =
        [
            "9 Chasm", "10 DestructBlock", "17 BeamTrap", "31 BeamTrap", "32 Chasm",
            "35 IcePlatform", "37 IcePlatform", "39 DestructBlock", "40 IcePlatform",
        ];
        Assert.Equal(chosen, found);
    }

    [Theory]
    [InlineData(9)]
    [InlineData(17)]
    [InlineData(31)]
    [InlineData(32)]
    [InlineData(39)]
    [InlineData(40)]
    public void PiecesKeepAwayFromTheStartAndOutOfABossFight(int world)
    {
        EnterWorld(world);
        Assert.NotEmpty(Pieces);
        // The start is the origin. The nearest point counts, not the centre, so a piece centred 4
        // away that reaches 2 towards it fails.
        Assert.All(Pieces, piece => Assert.True(piece.ClosestPoint(Vector2.Zero).Length() >= 3));

        Hero.Position = Map.KeepInside(Pieces[0].Position - new Vector2(0, 2), margin: 1);
        BossFight.RaiseFence(Map);
        Seconds(1);
        var arena = Map.m_BossFence;
        // Where m_LimitY is set, no piece at all may remain; otherwise only those that reach into
        // the arena are forbidden.
        Assert.DoesNotContain(Pieces, piece => Map.m_LimitY || arena.Encloses(piece.ClosestPoint(arena.m_CenterPos)));

        Hero.Position = Vector2.Zero;
        BossFight.LiftFence(Map);
        Frames(2);
        Assert.NotEmpty(Pieces);
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public void TrapsSpringUpFromTheWorldThatBringsThem(int world, bool hasTraps)
    {
        EnterWorld(world, waves: true);
        Scene.DoStopStageProgress();
        // Three seconds now hold about fifteen intervals, so an empty list cannot just mean that
        // no trap was due yet.
        Map.m_TrapSpawnInterval = 0.2f;
        Seconds(3);
        Assert.Equal(hasTraps, Scene.m_ListTraps.Count > 0);
    }

    [Fact]
    public void ABeamBurnsHarderInALaterWorld()
    {
        float[] burns = [.. new[] { 17, 31 }.Select(world =>
        {
            EnterWorld(world);
            Frames(2);
            // Divided by the world's enemy_scale, the two burns should come out about equal; with
            // 20 for the first, the second may lie between 14 and 26.
            return SceneObject.FindAll<BeamTrap>()[0].m_Dam / DBHelper.GetWorldByIndex(world)!.enemy_scale;
        })];
        Assert.Equal(burns[0], burns[1], burns[0] * 0.3f);
        Assert.InRange(burns[0], 10, 30);
    }

    static bool IsPiece(SceneObject child) => child.Active && child.Template?.Path.Contains("Pieces/") == true;

    static GroundData GroundOf(int world)
    {
        var room = new RoomModel();
        room.ParseData(GameUtils.LoadMapStory(world)?.Text);
        return Assets.Load<GroundData>($"{room.m_MapType}")!;
    }
}
