using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Run;

/// <summary>Where the targets and the hero of a defence battle stand, on a sketch that is stretched to the map's walls.</summary>
public sealed class DefenseFormationConfig
{
    public float maxHalfWidth = 7, maxHalfHeight = 7;

    /// <summary>Enemies appear so much further from the middle.</summary>
    public float addRadius;

    public float[] heroPos = [0, 0];
    public List<float[]> defenseLocations = [];

    public Vector2 HeroPlace => new(heroPos);

    public IEnumerable<Vector2> TargetPlaces => defenseLocations.Select(place => new Vector2(place));

    public static DefenseFormationConfig? LoadFormationConfig(DefenseFormationType type) => Find(type) ?? Find(DefenseFormationType.Default);

    static DefenseFormationConfig? Find(DefenseFormationType type) =>
        Assets.Find<DefenseFormationConfig>($"LevelDesign/DefenseFormation/{type}");
}
