using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Talents;

/// <summary>The talents' tab.</summary>
static class TalentDoor
{
    public static HomeDoor Row => new(GameFeature.Talent, DoorPlace.Tab, "BtnTalent")
    {
        Caption = "Home/menu_talent",
        Open = () => SceneHome.instance?.OpenTab(SceneHome.HomeSubScreen.Talent),
        Badge = HomeDoor.When(UpgradeUtils.ShouldShowNotiUpgrade),
    };
}
