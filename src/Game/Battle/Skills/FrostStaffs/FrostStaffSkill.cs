using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Calls down icicles, the first on the nearest target. The later ones fall on any enemy near the hero, and freeze.</summary>
public class FrostStaffSkill : WeaponSkill
{
    const float NearHero = 4;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio += MathF.Max(0, Gear.m_IceDmgIncrease);
    }

    // One gesture calls them all, so they keep falling when the hero is frozen.
    protected override IEnumerator<Wait> IVolley()
    {
        m_Hero.DoAnimAttack(1);
        SkillSounds.Play(m_Sound);
        for (int index = 0; index < Shots; index++)
        {
            Fire(index);
            yield return Wait.Seconds(m_Spacing);
        }
    }

    protected override void Fire(int index) => SpawnFrostBlast(index == 0 ? FirstSpot() : LaterSpot(), freezes: index > 0);

    protected void SpawnFrostBlast(Vector2 at, bool freezes) => Spawn<FrostStaffBlast>(at, Size)?.Deploy(Stat.duration, freezes);

    protected Vector2 FirstSpot() => FindTarget() is { } target ? WithinWalls(target.Position) : FarSpot();

    Vector2 LaterSpot() => InGameManager.IsPVP()
        ? SomewhereAround((FindTarget() ?? m_Hero).Position)
        : m_Hero.GetRandomEnemy(NearHero)?.Position ?? FarSpot();
}
