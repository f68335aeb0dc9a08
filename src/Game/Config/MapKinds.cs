namespace Gildrun.Config;

/// <summary>The grounds that battles are fought on.</summary>
public enum MapPartType
{
    None = -1, Downtown, Suburban, Bridge, WoodlandEdge, Forest, Swamp, Volcano, Lava, Crater, MountainPath, AbandonedForest,
    LairOfMonster, ArmoryWarning, BackToTheGround, BarrenDesert, WastelandTown, AncientStronghold, RoadOasis, Oasis,
    DesertBorder, SeaGate, Beach, Ship, CoralReef, Underwater, Watershed, AquaticKingdom, AbandonedCoast, SunlessLand,
    CityOfSouls, Tomb, Tunnel, Dungeon, Surfaced, IcyRiverPath, Riverside, IcyRiver, SnowVillage, CrystalCave, IceLand,
    ForestBorder, Jungle, AncientRuins, VineCave, ForestTrail, GoldRush = 1000, GoldRush2, GoldRush3, Xmas1 = 1100, Xmas2, Winter1,
    Winter2, Winter3, Lunar1, Lunar2, Lunar3, Farm1,
}

/// <summary>How the things to defend stand on the map.</summary>
public enum DefenseFormationType { Default, Horizontal2, Vertical2, Triangular, TriangularInvert, Square }

/// <summary>A level as the build folded it: the JSON of its room, and the path under which its art is listed.</summary>
public sealed record MapFile(string Path, string Text)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    [ReadsAsset]
    static MapFile? Read(string path) => Assets.TextOf(path) is { } text ? new MapFile(path, text) : null;
}
