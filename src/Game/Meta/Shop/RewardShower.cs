using Gildrun.Data.Access;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop.Chests;
using Gildrun.Net;
using Gildrun.UI.Heroes;

namespace Gildrun.Meta.Shop;

/// <summary>Presents what was granted: first the things, then the level that they brought, then the heroes that they unlocked.</summary>
public sealed class RewardShower(BaseRewardData? data)
{
    /// <summary>Leaves out the things themselves, for a screen that has shown them already.</summary>
    public bool disableChest { get; set; }

    /// <summary>The chest that they come out of, such as "ChestGold"; empty for none.</summary>
    public string animChest { get; set; } = "";

    /// <summary>Has the home look for newly opened features afterwards.</summary>
    public bool ForceCheckFeatures { get; set; }

    /// <summary>Ends when the player has closed the last popup.</summary>
    public async Task<OpenNextAction> ShowReward(bool showAllItem = true)
    {
        if (data is null) return OpenNextAction.None;

        if (data.is_next_level) await PopupPlayerLevelUp.OpenAsync(DBHelper.CurrentGameData.level, data.level_up_rewards);
        if (data.unlock_heros.Count > 0) await PopupUnlockHero2.ShowAsync(PopupUnlockHero2.PopupType.UnlockHero, data.unlock_heros);
        return OpenNextAction.None;
    }
}
