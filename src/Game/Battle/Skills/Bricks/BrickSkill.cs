using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Lobs bricks into the air, one after another; the first leans toward the nearest target.</summary>
public class BrickSkill : PerkSkill
{
    /// <summary>The most that a brick goes sideways for each unit that it goes up.</summary>
    const float WidestLean = 0.3f;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_Brick_Count);
    }

    protected override void Fire(int index) => SpawnBrick(Chest)?.Lob(new Vector2(LeanOf(index), 1) * Speed);

    protected Brick? SpawnBrick(Vector2 at)
    {
        if (Spawn<Brick>(at, Stat.size * (1 + Current.m_Stat_BonusBulletRange)) is not { } brick) return null;
        brick.m_Knockback = Stat.knockback;
        return brick;
    }

    float LeanOf(int index)
    {
        if (index > 0 || FindTarget() is not { } target) return Dice.Range(-WidestLean, WidestLean);
        float lean = Dice.Range(0, WidestLean);
        return Foes.MiddleOf(target).X > Chest.X ? lean : -lean;
    }
}
