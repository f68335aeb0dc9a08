/*
 * Draws a trap kind from the run's chance table, finds its prefab, then spawns, registers and
 * activates the trap. Live traps stand in m_ListTraps, and each leaves it through its own
 * OnTrapEnd event. The methods are virtual, so a subclass can replace the draw, the prefab or the
 * removal.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Setting traps.
public abstract partial class InGameBase
{
    /// <summary>Sets a trap of a kind that is drawn by the run's chances. False when the draw gives none.</summary>
    public virtual bool SpawnTraps(Vector2 position, int id, int groupID, Action<TrapController>? onTrapRemoved = null)
    {
        if (TrashMan.spawn<TrapController>(GetTrapItem(RunData.m_ListTrapTypeChance), position) is not { } trap) return false;
        trap.m_TrapID = id;
        trap.m_GroupID = groupID;
        trap.ClearCallback();
        trap.OnTrapEnd += onTrapRemoved;
        // Subscribed after the caller's callback, which therefore still finds the trap in
        // m_ListTraps.
        trap.OnTrapEnd += OnTrapRemoved;
        m_ListTraps.Add(trap);
        trap.ActiveTrap();
        return true;
    }

    public virtual void OnTrapRemoved(TrapController trap) => m_ListTraps.Remove(trap);

    /// <param name="trapItemWeights">Rising thresholds from 0 to 1.</param>
    public virtual Template? GetTrapItem(List<GachaRate<TrapType>>? trapItemWeights)
    {
        float draw = Dice.Value;
        // With thresholds 0.3 and 0.7, a draw of 0.5 takes the second line and 0.9 takes none. A
        // line without rewards leaves its share to the next that has some.
        var line = trapItemWeights?.Find(line => line.rate >= draw && line.rewards.Count > 0);
        return line is null ? null : GetTrapPrefab(Dice.Pick(line.rewards));
    }

    public virtual Template? GetTrapPrefab(TrapType trapType)
    {
        var prefabs = GamePrefabManager.getInstance();
        return trapType switch
        {
            TrapType.HypnoShroom => prefabs.m_HypnoShroom,
            TrapType.BlackHoleTrap => prefabs.m_BlackHoleTrap,
            TrapType.SpikeTrap => prefabs.m_SpikeTrap,
            TrapType.ThornvineTrap => prefabs.m_ThornvineTrap,
            TrapType.ScarecrowTrap => prefabs.m_ScarecrowTrap,
            TrapType.HandcuffTrap => prefabs.m_HandcuffTrap,
            _ => null,
        };
    }
}
