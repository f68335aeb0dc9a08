using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class TestToolTests : ScreenTest
{
    [Fact]
    public void AnotherWeaponIsForThisRunOnly()
    {
        string own = DBHelper.GetPlayerEquipment().weapon;
        PopupTestWeapon.Open();
        Seconds(0.5f);
        Assert.True(InGameManager.IS_PAUSE);
        Assert.DoesNotContain(PopupTestWeapon.getInstance().Cards, card => card.m_PerkData.m_PerkName == PerkType.Crossbow);

        Click(PopupTestWeapon.getInstance().Cards.First(card => card.m_PerkData.m_PerkName == PerkType.IronMace));
        Seconds(1);
        Assert.True(BattleRuns);
        Assert.Equal(WeaponPoseType.melee_2, Hero.m_CurrentWeapon.m_Pose);
        Assert.Equal(PerkType.IronMace, Assert.Single(RunData.m_ListPerks, perk => perk.m_Category == PerkCategory.Weapon).m_PerkName);
        Assert.Equal(own, DBHelper.GetPlayerEquipment().weapon);
        Assert.DoesNotContain(DBHelper.GetListPlayerEquipmentItems(), item => item.m_NameCode == nameof(PerkType.IronMace));
    }

    [Fact]
    public void APickerThatStaysShutStopsNothing()
    {
        KillHero();
        Scene.DoMissionFail();
        PopupTestPerk.Open();
        Assert.False(PopupTestPerk.IsOpen || InGameManager.IS_PAUSE);
    }
}
