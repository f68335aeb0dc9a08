using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Shop;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The places that the button of a mail or a notice can lead to.</summary>
public static class ActionUtils
{
    /// <summary>Whether the player has come far enough; if not, the caller says so.</summary>
    public static bool CanGoTo(string? target)
    {
        int level = DBHelper.GetGameData()?.level ?? 0;
        bool inTutorials = GamePlayerPrefs.GetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT);
        return target switch
        {
            "event" => level >= DBHelper.GetConfigInt("event_level_show", 4),
            "upgrade" => !inTutorials || level >= DBHelper.GetConfigInt("upgrade_level_show", 2),
            "load_out" => !inTutorials || UserData.GetDataInt(UserData.FIRST_DROP_FINISH) > 0
                || MyFirebase.GetRemoteConfigString(MyFirebase.SHOP_LOCK_CHEST_TUT, "Equipment") == "",
            "shop" => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop),
            "battle_pass" => HasPlayedAt(level, DBHelper.GetConfigInt("bp_level_show", 4)),
            "mail" => true,
            _ => GameFeaturesUtils.IsUnlockedFeature(FeatureOf(target)),
        };
    }

    public static void DoGoTo(string? target)
    {
        if (FeatureOf(target) is not GameFeature.None and var feature) GameFeaturesUtils.GoToFeature(feature);
        if (target == "mail") PopupMailbox.Open();
        if (target == "event") SceneEvent.Open("");
        if (target == "load_out") SceneEquipment.Open();
        if (target == "shop") SceneShop.OpenScene();
        if (target == "battle_pass") GameFeaturesUtils.GoToFeature(GameFeature.BattlePass);
    }

    /// <summary>The notices name their places as the features are spelled: "Patrol".</summary>
    static GameFeature FeatureOf(string? target) => Enums.Named(target, GameFeature.None);

    static bool HasPlayedAt(int level, int needed) => level > needed || level == needed && GamePlayerPrefs.GetPlayCountLevel(needed) > 0;
}
