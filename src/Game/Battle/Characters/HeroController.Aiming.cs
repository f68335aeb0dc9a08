using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;

namespace Gildrun.Battle.Characters;

// Finding a target and pointing the weapon at it.
public sealed partial class HeroController
{
    const string AimBone = "aim_target";
    const string FireBone = "fire_point";
    const float AimLingers = 2;
    const float AimReach = 3;

    /// <summary>The weapon follows its target.</summary>
    public bool m_AutoAim;

    /// <summary>The weapon points the way that he walks, or last walked.</summary>
    public bool m_ManualAim;

    readonly List<EnemyController> m_InReach = [];
    int m_TargetLife;
    float m_AimLingersFor;

    /// <summary>What he aims at; null at rest.</summary>
    public SceneObject? m_CurAimTarget { get; private set; }

    /// <summary>He has just lost his target, and neither turns nor lowers the weapon yet.</summary>
    public bool m_OnAimCD => m_AimLingersFor > 0;

    // An enemy that went back to its pool may be out again already, as another.
    SceneObject? LiveTarget => m_CurAimTarget is { Active: true } target && target.Lives(m_TargetLife) ? target : null;

    // Who stands still does not turn his back on a boss, unless his weapon strikes where he last walked.
    SceneObject? BossOutOfReach =>
        m_AutoAim && m_MoveDirect == MoveDirect.None ? InGameManager.Battle?.m_Bosses.Find(Foes.IsTarget)?.Object : null;

    public EnemyController? GetClosestInRadius(float radius) => GetClosestInRadius(Position, radius);

    public static EnemyController? GetClosestInRadius(Vector2 from, float radius)
    {
        if (InGameManager.Battle is not { } battle) return null;
        EnemyController? closest = null;
        var best = radius * radius;
        foreach (var enemy in battle.m_ListEnemies)
        {
            float distance = Vector2.DistanceSquared(from, enemy.Position);
            if (distance < best && Foes.IsTarget(enemy))
            {
                closest = enemy;
                best = distance;
            }
        }
        return closest;
    }

    public EnemyController? GetRandomEnemy(float radius) => GetRandomEnemy(Position, radius);

    public EnemyController? GetRandomEnemy(Vector2 from, float radius)
    {
        if (InGameManager.Battle is not { } battle) return null;
        m_InReach.Clear();
        foreach (var enemy in battle.m_ListEnemies)
        {
            if (Vector2.DistanceSquared(from, enemy.Position) < radius * radius && Foes.IsTarget(enemy)) m_InReach.Add(enemy);
        }
        return m_InReach.Count > 0 ? Dice.Pick(m_InReach) : null;
    }

    /// <summary>In a duel, the other side's hero while he lives and is in reach.</summary>
    public HeroController? GetClosestEnemyHeroInRadius(float radius) => m_AIController?.GetOpponentIfInRadius(radius);

    /// <summary>Turns to a target and aims at it at once.</summary>
    public void SetTargetAim(SceneObject? target)
    {
        if (target == null) return;
        m_CurAimTarget = target;
        m_TargetLife = target.Life;
        m_AimLingersFor = 0;
        UpdateDirectToward();
        SetAim(target.Position);
    }

    public void EndAiming(bool delayBeforeDefaultAim)
    {
        m_CurAimTarget = null;
        m_AimLingersFor = delayBeforeDefaultAim ? AimLingers : 0;
        if (!delayBeforeDefaultAim) m_SkeletonAnim.ReleaseBone(AimBone);
    }

    public void SetAim(Vector2 point) => m_SkeletonAnim.PlaceBone(AimBone, point);

    public bool IsEmptyAim() => m_CurAimTarget == null;

    /// <summary>Where shots leave the weapon.</summary>
    public Vector2 GetFirePoint() => m_SkeletonAnim.HasBone(FireBone) ? m_SkeletonAnim.BonePosition(FireBone) : m_HitBox.Position;

    void UpdateAiming()
    {
        if (m_OnAimCD)
        {
            m_AimLingersFor -= Clock.Delta;
            if (!m_OnAimCD) EndAiming(delayBeforeDefaultAim: false);
        }
        if (m_ManualAim) SetAim(m_HitBox.Position + m_MoveDirection * AimReach);
        if (!m_AutoAim || m_CurAimTarget is null) return;
        if (LiveTarget is { } target) SetAim(target.Position);
        else EndAiming(delayBeforeDefaultAim: true);
    }
}
