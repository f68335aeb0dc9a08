using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Finds the control that a tutorial step points at.</summary>
static class TutorialTargets
{
    const string RubyButton = "ButtonRuby";

    /// <summary>The shown control of that name or path, if there is something to press in it.</summary>
    public static Rect? Find(string name) =>
        name != "" && SceneObject.FindActive(name) is { } found && ButtonOf(found) is not null ? found.Get<Rect>() : null;

    public static Pressable? ButtonOf(SceneObject target) => target.GetInChildren<Pressable>() is { IsUsable: true } button ? button : null;

    /// <summary>The name of the step's target for this player; null when the tutorial has nothing for them to do.</summary>
    public static string? NameFor(DBTutorialAction step) => step.data?.special_tag switch
    {
        "silver_chest_check_gem" => SilverChest(step),
        "check_equip_alchemy" => AlchemySlot(step),
        _ => step.target_name,
    };

    // Who can pay for the chest is led on to its price; the others are shown the free one.
    static string SilverChest(DBTutorialAction step)
    {
        if (DBHelper.CurrentGameData.ruby < (DBHelper.GetShopByNameCode("Chest1")?.data?.alt_price ?? 0)) return "btnOpenAdsSilver";

        TutorialMgr.AddCustomAction(new DBTutorialAction
        {
            scene = step.scene,
            action = TutorialMgr.Click,
            target_name = RubyButton,
            data = new DBTutorialActionData { force = 1, position = "top" },
        });
        return step.target_name;
    }

    static string? AlchemySlot(DBTutorialAction step)
    {
        var stones = DBHelper.GetListPlayerAlchemyItems();
        if (stones.Exists(stone => stone.m_EquipType == EquipmentType.atk_alchemy_stone)) return step.target_name;
        return stones.Exists(stone => stone.m_EquipType == EquipmentType.hp_alchemy_stone) ? "SlotAlchemyHP1" : null;
    }
}
