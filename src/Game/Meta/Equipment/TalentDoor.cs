using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Equipment;

/// <summary>The talents' tab.</summary>
static class TalentDoor
{
    public static HomeDoor Row => new(GameFeature.Talent, DoorPlace.Tab, "BtnTalent")
    {
        Caption = "Home/menu_talent",
    };
}
