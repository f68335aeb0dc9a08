using System.Numerics;

namespace Gildrun.Battle.Hud;

/// <summary>A number that floats up from a fighter.</summary>
public class TextDMGEffect : Component
{
    public static void Spawn(Vector2 position, float dam, bool isCrit, bool isSkill) { }
}
