using System.Numerics;
using System.Reflection;

namespace Gildrun.Core;

/// <summary>The small helpers that every area uses, one file for each topic.</summary>
public static partial class MyUtils
{
    const string NameLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    const int NameLength = 8;

    /// <summary>Puts every entry into the first map, replacing what is there.</summary>
    public static void AddRange<TKey, TValue>(this IDictionary<TKey, TValue> map, IEnumerable<KeyValuePair<TKey, TValue>> entries)
    {
        foreach (var (key, value) in entries) map[key] = value;
    }

    /// <summary>Puts in only the entries whose keys the first map lacks.</summary>
    public static void AddRangeNewOnly<TKey, TValue>(this IDictionary<TKey, TValue> map, IEnumerable<KeyValuePair<TKey, TValue>> entries)
    {
        foreach (var (key, value) in entries) map.TryAdd(key, value);
    }

    /// <summary>The value of a key, or the default when the key or the whole map is missing.</summary>
    public static TValue GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue>? map, TKey key, TValue defaultValue) =>
        map is not null && map.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>Copies the public fields and properties that both have under one name and type.</summary>
    public static T Map<T>(T target, object source) where T : class
    {
        const BindingFlags Shown = BindingFlags.Public | BindingFlags.Instance;
        foreach (var field in target.GetType().GetFields(Shown))
        {
            if (source.GetType().GetField(field.Name, Shown) is { } from && from.FieldType.IsAssignableTo(field.FieldType))
                field.SetValue(target, from.GetValue(source));
        }
        foreach (var property in target.GetType().GetProperties(Shown).Where(property => property.CanWrite))
        {
            if (source.GetType().GetProperty(property.Name, property.PropertyType, []) is { CanRead: true } from)
                property.SetValue(target, from.GetValue(source));
        }
        return target;
    }

    /// <summary>Shuffles in place, by swapping each item with any of the list.</summary>
    public static void MixRandom<T>(IList<T> list)
    {
        for (int at = 0; at < list.Count; at++)
        {
            int other = Dice.Range(0, list.Count);
            (list[at], list[other]) = (list[other], list[at]);
        }
    }

    /// <summary>Eight letters and digits, by chance.</summary>
    public static string RandomName() =>
        string.Concat(Enumerable.Range(0, NameLength).Select(_ => NameLetters[Dice.Range(0, NameLetters.Length)]));

    /// <summary>Whether a mission, written "world_level", comes after another; any comes after none.</summary>
    public static bool CompareMission(string? mission, string? other)
    {
        if (string.IsNullOrEmpty(other)) return true;
        if (ParseMission(mission) is { } first && ParseMission(other) is { } second) return first.CompareTo(second) > 0;

        Log.Error($"Comparing the missions \"{mission}\" and \"{other}\": each must be two numbers with \"_\" between them");
        return false;
    }

    /// <summary>The rotation that faces a direction, or a share of it.</summary>
    public static float LookToTarget2D(Vector2 direction, float percent = 1) => direction.Angle() * percent;

    public static float LookToTarget2D(float radians, float percent) => radians * Maths.ToDegrees * percent;

    /// <summary>This frame's rotation of something that homes in: a part of the short way from its rotation to a direction.</summary>
    public static float LookToTarget2D(Vector2 direction, float angleLimit, float rotation) =>
        rotation + Maths.DeltaAngle(rotation, direction.Angle()) * Maths.Clamp01(Clock.Delta * angleLimit * Maths.ToRadians);

    /// <summary>The angle between two directions, from 0 to 180; 0 when one has no length.</summary>
    public static float LookToTarget2D(Vector2 direction, Vector2 selfDirection) =>
        direction == Vector2.Zero || selfDirection == Vector2.Zero
            ? 0
            : MathF.Abs(Maths.DeltaAngle(selfDirection.Angle(), direction.Angle()));

    /// <summary>That angle up to a limit; clockwise when the target lies higher.</summary>
    public static float LookToTarget2D(Vector2 direction, Vector2 selfDirection, Vector2 target, Vector2 self, float angleLimit) =>
        MathF.Min(LookToTarget2D(direction, selfDirection), angleLimit) * (target.Y > self.Y ? -1 : 1);

    public static Vector2 RotateVector2(Vector2 vector, float degrees) => vector.Rotated(degrees);

    /// <summary>A point of the curve that leaves <paramref name="from"/> towards <paramref name="bend"/>.</summary>
    public static Vector2 Bezier(float share, Vector2 from, Vector2 bend, Vector2 to)
    {
        share = Maths.Clamp01(share);
        return Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, to, share), share);
    }

    static (int World, int Level)? ParseMission(string? mission) =>
        mission?.Split('_') is [var first, var second, ..] && int.TryParse(first, out int world) && int.TryParse(second, out int level)
            ? (world, level)
            : null;
}
