/*
 * Takes a fixture from the pool and readies it in a fixed order: stats, reset, group and hero, and
 * only then appearance and activation.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>Puts up the enemies that only stand there: loot boxes and fence posts.</summary>
static class Fixtures
{
    public static T? Place<T>(Template? template, Vector2 position, int groupID, float damage) where T : E_Fixture
    {
        // With nothing from the pool the caller gets null, and BossFence then skips that post.
        if (TrashMan.spawn<T>(template, position) is not { } fixture) return null;
        fixture.SetCalcStat(hp: 0, dmgShoot: damage, dmgMelee: damage, moveSpeed: 0);
        fixture.ResetData();
        fixture.m_GroupID = groupID;
        fixture.m_Hero = InGameManager.Hero;
        fixture.DoAppear();
        fixture.DoActive();
        return fixture;
    }
}
