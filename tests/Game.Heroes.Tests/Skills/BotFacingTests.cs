/*
 * Asks the automatic pilot for a direction while a boss stands to the hero's right inside a raised
 * fence, and checks that only the weapon aimed by walking makes him head there.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;

namespace Gildrun.Tests;

public sealed class BotFacingTests : SkillTest
{
    [Theory]
    [InlineData(PerkType.DragonBuster, true)]
    [InlineData(PerkType.Crossbow, false)]
    public void ItTurnsToABossOnlyWithAWeaponThatPointsWhereItWalks(PerkType weapon, bool turns)
    {
        var map = Scene.m_MissionController.m_MapController;
        BossFight.RaiseFence(map);
        Scene.m_IsFightingBoss = true;
        var middle = map.m_BossFence.m_CenterPos;
        Hero.Position = middle - new Vector2(2.5f, 0);
        Hero.CAN_NOT_DIE = false;
        Place(BossNameCode.act1_golem1, middle + Vector2.UnitX).ForceAppearFinish();
        Hero.m_SkillsController.ApplyActivePerkSkill(Perk(weapon));

        var way = Pilot.Choose(Scene, new Eyes(Scene), Vector2.Zero, lag: 0.3f);
        // An x above 0.9 in a direction of length one is within about 26 degrees of straight
        // right.
        Assert.Equal(turns, way.Normalized().X > 0.9f);
    }
}
