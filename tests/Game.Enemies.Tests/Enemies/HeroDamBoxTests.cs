/*
 * Holds the hero's damage areas against an orc that stands still, and measures its loss in units
 * of the hero's own damage.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

public class HeroDamBoxTests : EmptyFieldTest
{
    readonly EnemyController m_Orc;

    public HeroDamBoxTests()
    {
        m_Orc = Standing(EnemyNameCode.act1_orc1, 3, health: 10_000);
        // Without chance criticals each blow is a fixed multiple, which lets BlowsTaken be
        // compared exactly.
        Hero.m_HeroDataCurrent.m_CritChance = 0;
    }

    float BlowsTaken => (10_000 - m_Orc.m_HP) / Hero.m_DmgWithBuff;

    [Fact]
    public void AVampiresAreaHitsOncePerUseAndHealsOnlyForWhatLands()
    {
        var box = Over<DraculaDmgBox>();
        box.m_OwnerSkill = box.Object.Add<IdleSkill>();
        box.m_OwnerSkill.m_CurrentSkillStat.dmgRatio = 2;
        box.m_MeleeDmgMultiplier = 0.5f;
        box.m_AbsorbRate = 0.5f;
        Hero.m_HeroDataCurrent.m_HP = 100;

        box.Refresh();
        Touch(box, times: 2);
        box.Refresh();
        Touch(box, times: 1);

        // The second contact within a use adds nothing: two uses at ratio 2 make 4. Healing
        // returns half of that, twice the hero's damage.
        Assert.Equal(4, BlowsTaken, 0.01f);
        Assert.Equal(100 + 2 * Hero.m_DmgWithBuff, Health, 2f);
    }

    [Fact]
    public void ACompanionHitsAtEachContactAndMayBeCritical()
    {
        var box = Over<PetDmgBox>();
        box.SetSkill(Hero, dmgRatio: 2, knockback: 0);
        box.m_DmgMultiplier = 0.5f;

        Touch(box, times: 2);
        Hero.m_HeroDataCurrent.m_CritChance = 1;
        Hero.m_HeroDataCurrent.m_Crit = 0.5f;
        Touch(box, times: 1);

        // Each contact deals 2 * 0.5 = 1; the certain critical adds half: 1 + 1 + 1.5 = 3.5.
        Assert.Equal(3.5f, BlowsTaken, 0.01f);
    }

    /// <summary>
    /// Switching the box off between rounds makes each round a new contact with the orc.
    /// </summary>
    static void Touch(HeroDamBox box, int times)
    {
        for (int i = 0; i < times; i++)
        {
            box.SetActive(true);
            Frames(3);
            box.SetActive(false);
        }
    }

    T Over<T>() where T : HeroDamBox, new()
    {
        var area = new SceneObject("Area") { Layer = Layer.Bullet, Position = m_Orc.Middle };
        area.Add<CircleCollider>().IsTrigger = true;
        var box = area.Add<T>();
        box.m_Hero = Hero;
        return box;
    }

    sealed class IdleSkill : HeroActiveSkill
    {
        public override void UseSkill() { }
    }
}
