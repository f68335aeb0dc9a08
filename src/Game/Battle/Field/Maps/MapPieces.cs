using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>The chasms, boulders, beams and thin ice of one tile. They are made anew each time that it is laid, so none remembers.</summary>
public sealed class MapPieces(Vector2 middle, IReadOnlyList<PlacedPiece> layout)
{
    const string Folder = "LevelDesign/Pieces/";

    /// <summary>None reaches this near to where the hero begins, or to where he stands when they are laid.</summary>
    const float Clearing = 3;

    const float WallClearing = 0.3f;

    readonly List<SceneObject> m_Laid = [];

    public static Template? TemplateOf(PlacedPiece piece) => Template.Load(Folder + piece.Name);

    public void Lay(MapControllerGenerate map)
    {
        Clear();
        var hero = InGameManager.Hero?.Position ?? Vector2.Zero;
        foreach (var placed in layout)
        {
            if (TemplateOf(placed)?.Instantiate(middle + placed.Position, parent: map.Object) is not { } piece) continue;
            var reach = piece.Get<Collider>()!.Bounds;
            if (IsClearOf(reach, Vector2.Zero) && IsClearOf(reach, hero) && IsBetweenWalls(reach, map)) m_Laid.Add(piece);
            else piece.DestroyNow();
        }
    }

    public void Clear() => Remove(_ => true);

    /// <summary>Takes away all that reach into a fence, wherever they have been pushed.</summary>
    public void MakeRoomFor(BossFence fence) => Remove(piece =>
        fence.Encloses(piece.Get<Collider>()!.ClosestPoint(fence.m_CenterPos), MapPart.FenceClearing));

    static bool IsClearOf(Area reach, Vector2 point) => Vector2.Distance(reach.Clamp(point), point) >= Clearing;

    static bool IsBetweenWalls(Area reach, MapControllerGenerate map) =>
        map.KeepInside(reach.Min, WallClearing) == reach.Min && map.KeepInside(reach.Max, WallClearing) == reach.Max;

    void Remove(Predicate<SceneObject> goes)
    {
        foreach (var piece in m_Laid.FindAll(goes))
        {
            piece.Hide();
            piece.Destroy();
            m_Laid.Remove(piece);
        }
    }
}
