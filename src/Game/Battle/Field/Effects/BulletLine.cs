/*
 * Draws the trace of a shot with a pooled object: Spawn takes one at the given position, and
 * CastLine stretches its line and books its return to the pool.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>The trace of a shot: a pooled line that flashes to one side.</summary>
[Requires(typeof(LineController))]
public sealed class BulletLine : Component
{
    const float FlashSeconds = 0.1f;

    public float length = 10;

    public static BulletLine? Spawn(Template? template, Vector2 position, MoveDirect fireDirect)
    {
        GamePrefabManager.CreateRecyleBin(template, 0);
        var trace = TrashMan.spawn<BulletLine>(template, position);
        trace?.CastLine(fireDirect);
        return trace;
    }

    public void CastLine(MoveDirect fireDirect)
    {
        var line = Object.GetOrAdd<LineController>();
        line.m_PointEnd.LocalPosition = new Vector2(length * (int)fireDirect, 0);
        // Connects the line to its new end now, without waiting for LineController's late frame.
        line.UpdateLine();
        TrashMan.despawnAfterDelay(Object, FlashSeconds);
    }
}
