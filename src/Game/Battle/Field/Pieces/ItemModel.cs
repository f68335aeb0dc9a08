using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>What a room's layout keeps of a box or a support item: its place and the number of its kind.</summary>
public sealed class ItemModel
{
    public float x, y;
    public int type;

    public static string ToJSON(SceneObject item, int type) =>
        Json.Write(new ItemModel { x = item.LocalPosition.X, y = item.LocalPosition.Y, type = type });

    /// <summary>Moves an item to the place that a text names, and answers its kind. A text that cannot be read does neither.</summary>
    public static int? Apply(string text, SceneObject item)
    {
        if (Json.Read<ItemModel>(text) is not { } kept) return null;

        item.LocalPosition = new Vector2(kept.x, kept.y);
        return kept.type;
    }
}
