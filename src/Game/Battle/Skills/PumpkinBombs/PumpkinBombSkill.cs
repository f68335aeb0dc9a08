using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Each throw is a volley of pumpkins, the first at the nearest target. After some plain volleys comes one of big ones.</summary>
public class PumpkinBombSkill : SwingSkill
{
    /// <summary>How far the later pumpkins of a big volley look for an enemy.</summary>
    const float SuperSight = 10;

    public Template? m_SuperBomb;

    /// <summary>The plain volleys before a big one.</summary>
    public int throwNum = 3;

    Template? m_SuperPumpkinBombPref;
    int throwCount;
    Quarry m_Target;
    Vector2 m_FirstDirection;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_SuperPumpkinBombPref = Pooled(m_SuperBomb);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        throwCount = 0;
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        throwNum = TunedCount("throwBeforeBig", throwNum);
        m_Spacing = Tuned("throwIntervals", m_Spacing);
    }

    protected override bool TakeAim(int index)
    {
        if (TurnToTarget() is not { } target) return false;
        m_Target = new Quarry(target);
        m_FirstDirection = WayTo(target);
        return true;
    }

    protected sealed override void Fire(int index)
    {
        // One who has fallen while the arm was raised still gets the first pumpkin where he stood.
        if (m_Target.Foe is { } target) m_FirstDirection = WayTo(target);
        DoThrow();
    }

    protected virtual void DoThrow()
    {
        throwCount = (throwCount + 1) % (throwNum + 1);
        ThrowVolley(isSuper: throwCount == 0);
    }

    protected void ThrowVolley(bool isSuper) =>
        FollowUp(Stat.projectileCount, m_Spacing, isSuper ? SpawnSuperPumpkinBomb : SpawnPumpkinBomb);

    void SpawnPumpkinBomb(int index) => Launch(Prefab, index == 0 ? m_FirstDirection : WayToAnyEnemy(detect_value));

    void SpawnSuperPumpkinBomb(int index) => Launch(m_SuperPumpkinBombPref, index == 0 ? m_FirstDirection : LaterSuperWay());

    Vector2 LaterSuperWay()
    {
        if (!InGameManager.IsPVP()) return WayToAnyEnemy(SuperSight);
        return FindTarget() is { } opponent ? WayTo(opponent) : m_FirstDirection;
    }

    Vector2 WayToAnyEnemy(float radius)
    {
        if (m_Hero.GetRandomEnemy(radius) is not { } enemy) return Dice.Direction;
        return ReferenceEquals(enemy, m_Target.Foe) ? m_FirstDirection : WayTo(enemy);
    }

    Vector2 WayTo(CharacterBase foe) => (Foes.MiddleOf(foe) - Chest).Normalized();

    void Launch(Template? bomb, Vector2 direction)
    {
        SoundConfig.getInstance().PlaySoundPumpkinFire();
        SkillProjectile.Spawn<PumpkinBomb>(bomb, m_Hero, perkName, Stat.dmgRatio, Chest, Size)
            ?.StartMove(direction, Speed, SkillProjectile.FlightTime(Stat.range, Speed));
    }
}
