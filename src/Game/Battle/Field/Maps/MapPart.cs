using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>A tile of the map. Its props stand only while the view is near; its boxes and traps stay.</summary>
public sealed class MapPart(int id, Vector2 middle, TileLayout layout)
{
    /// <summary>No prop stands this near to where the hero begins.</summary>
    const float StartClearing = 1.5f;

    /// <summary>No trap springs up this near to him: he must be able to see it coming.</summary>
    const float TrapClearing = 1.5f;

    internal const float FenceClearing = 0.8f;

    readonly List<MapProp> m_Props = [];
    int m_PendingBoxes, m_PendingTraps;

    public MapBoxStatus[] m_MapBoxLocations { get; } = [.. layout.Spots.Select((spot, index) => new MapBoxStatus(index, middle + spot))];

    public MapPieces Pieces { get; } = new(middle, layout.Pieces);

    public bool IsLaid { get; private set; }

    /// <summary>Whether it would be just the same if it were made anew.</summary>
    public bool IsUntouched => m_PendingBoxes + m_PendingTraps == 0 && !Array.Exists(m_MapBoxLocations, spot => spot.m_IsOccupied);

    /// <summary>Puts up the props, and whatever was ordered meanwhile as far as there is room.</summary>
    public void Lay(Template? prop, SceneObject parent)
    {
        IsLaid = true;
        foreach (var placed in layout.Props)
        {
            var place = middle + placed.Position;
            if (place.Length() < StartClearing || TrashMan.spawn<MapProp>(prop, place, parent: parent) is not { } made) continue;
            made.Dress(placed);
            m_Props.Add(made);
        }
        for (; m_PendingBoxes > 0; m_PendingBoxes--) GenerateLootBox();
        for (; m_PendingTraps > 0; m_PendingTraps--) GenerateTrap();
    }

    public void Clear()
    {
        foreach (var prop in m_Props) TrashMan.despawn(prop.Object);
        m_Props.Clear();
        Pieces.Clear();
        IsLaid = false;
    }

    /// <summary>Takes away the props and pieces that stand inside a fence or in its posts.</summary>
    public void MakeRoomFor(BossFence fence, Template? effect)
    {
        Pieces.MakeRoomFor(fence);
        foreach (var prop in m_Props.FindAll(prop => fence.Encloses(prop.Position, FenceClearing)))
        {
            OneShot.Play(effect, prop.Position);
            TrashMan.despawn(prop.Object);
            m_Props.Remove(prop);
        }
    }

    /// <summary>A loot box on a free spot: at once, or when the tile is laid.</summary>
    public void GenerateLootBox()
    {
        if (!IsLaid) m_PendingBoxes++;
        else if (PickFreeSpot(clearing: 0) is { } spot) spot.m_IsOccupied = DoSpawnLootBoxes(spot);
    }

    public void GenerateTrap()
    {
        if (!IsLaid) m_PendingTraps++;
        else if (PickFreeSpot(TrapClearing) is { } spot && InGameManager.Battle is { } battle)
            spot.m_IsOccupied = battle.SpawnTraps(spot.Position, spot.m_BoxLocationID, id, trap => Vacate(trap.m_GroupID, trap.m_TrapID));
    }

    /// <summary>Frees a spot, if this tile is the one that is meant.</summary>
    public void Vacate(int groupID, int spotID)
    {
        if (groupID == id) m_MapBoxLocations[spotID].m_IsOccupied = false;
    }

    MapBoxStatus? PickFreeSpot(float clearing)
    {
        var hero = InGameManager.Hero?.Position ?? Vector2.Zero;
        var free = Array.FindAll(m_MapBoxLocations, spot => !spot.m_IsOccupied && Vector2.Distance(spot.Position, hero) >= clearing);
        return free.Length > 0 ? Dice.Pick(free) : null;
    }

    bool DoSpawnLootBoxes(MapBoxStatus spot)
    {
        var box = Fixtures.Place<E_LootBox>(GamePrefabManager.getInstance().m_PrefabLootBox, spot.Position, id, damage: 0);
        box?.m_MapBoxID = spot.m_BoxLocationID;
        return box is not null;
    }
}
