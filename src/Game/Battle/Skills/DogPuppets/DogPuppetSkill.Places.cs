/*
 * Chooses where a half of the dog lies, for SpawnParts when it lays one and for the lying half
 * when it has to move. GetPartSpawnPos tries random spots from AnySpot and takes the first that
 * has enough room around it.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

// Where the dog's halves are laid.
public sealed partial class DogPuppetSkill
{
    const int Tries = 30;
    const float RoomAroundPart = 0.7f;

    (float Least, float Most) m_UpperDistance = (2, 4);
    (float Least, float Most) m_LowerDistance = (3, 6);

    /// <summary>A place that the hero can walk to; his own, if none is found, and in a duel, where nobody leads him to it.</summary>
    public Vector2 GetPartSpawnPos(DogPuppetPartType partType)
    {
        if (Footing.Map is not { } map) return Vector2.Zero;
        if (InGameManager.IsPVP()) return m_Hero.Position;

        var (least, most) = partType == DogPuppetPartType.Upper ? m_UpperDistance : m_LowerDistance;
        for (int attempt = 0; attempt < Tries; attempt++)
        {
            var spot = AnySpot(map, Dice.Range(least, most));
            // The shift comes before the test for room, so that the test judges the place that is
            // answered.
            if (InGameManager.Battle is { } battle) spot = battle.m_MissionController.PlaceInReach(spot);
            if (Footing.IsFree(spot, RoomAroundPart)) return spot;
        }
        return m_Hero.Position;
    }

    Vector2 AnySpot(MapControllerGenerate map, float distance)
    {
        // Behind a raised fence the wanted distance is ignored.
        if (Footing.RaisedFence is not null) return BossFight.RandomPlace(map);
        // A square map measures from its origin, the others from the hero. A vertical one takes
        // any X within its bounds and applies the distance to Y alone: from Y 10, a distance of 3
        // gives 13 or 7.
        return map.m_MapExpandType switch
        {
            MapExpandType.Square => Dice.Direction * distance,
            MapExpandType.OnlyVertical => new Vector2(
                Dice.Range(map.Inside.Min.X, map.Inside.Max.X), m_Hero.Position.Y + (Dice.Chance(0.5f) ? distance : -distance)),
            _ => m_Hero.Position + Dice.Direction * distance,
        };
    }
}
