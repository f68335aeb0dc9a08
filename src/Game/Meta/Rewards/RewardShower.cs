using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>Presents what was granted: first the things, then the level that they brought, then the heroes that they unlocked.</summary>
public sealed class RewardShower(BaseRewardData? data)
{
    const float SecondsToRead = 4;

    static Task s_Last = Task.CompletedTask;

    /// <summary>Leaves out the things themselves, for a screen that has shown them already.</summary>
    public bool disableChest { get; set; }

    /// <summary>The place on such a screen from which they fly home; null where nothing is to fly.</summary>
    public Vector2? From { get; init; }

    /// <summary>The chest that they come out of, such as "ChestGold"; empty for none.</summary>
    public string animChest { get; set; } = "";

    /// <summary>For so long its page cannot be pressed away.</summary>
    public float SecondsToSee { get; init; }

    /// <summary>Ends when the player has closed the last popup. A reward that comes during another waits until that is over.</summary>
    /// <param name="showAllItem">All on one page, rather than one after the other.</param>
    public async Task<OpenNextAction> ShowReward(bool showAllItem = true) =>
        data is null ? OpenNextAction.None : await InTurn(() => Present(data, showAllItem));

    /// <summary>Tells first why it comes, as of prizes that were left somewhere.</summary>
    public void ShowAfter(string news, string title) =>
        PopupMessage.Show(news, title, onClickMiddle: () => ShowReward().Forget("Showing a reward after its news"));

    /// <summary>Presents when all earlier rewards are over, and keeps the hub's popups away meanwhile.</summary>
    internal static async Task<OpenNextAction> InTurn(Func<Task<OpenNextAction>> present)
    {
        using var hold = SceneHome.HoldPopups();
        var over = new Answer<bool>();
        var before = s_Last;
        s_Last = over.Task;
        try
        {
            await before;
            return await present();
        }
        finally
        {
            over.Give(true);
        }
    }

    async Task<OpenNextAction> Present(BaseRewardData reward, bool showAllItem)
    {
        bool goesOn = reward.is_next_level || reward.unlock_heros.Count > 0;
        if (reward.is_next_level) UIHeader.instance?.HoldBack(reward.level_up_rewards);
        if (From is { } place) await FlyHome(reward, place, goesOn);
        var next = disableChest
            ? OpenNextAction.None
            : await PopupChestOpen2.ShowAnimRevealAsync(reward, showAllItem, animChest, goesOn, SecondsToSee);
        if (reward.is_next_level) await PopupPlayerLevelUp.OpenAsync(DBHelper.CurrentGameData.level, reward.level_up_rewards);
        if (reward.unlock_heros.Count > 0) await PopupUnlockHero2.ShowAsync(PopupUnlockHero2.PopupType.UnlockHero, reward.unlock_heros);
        TellWhoCanJoin(reward.shards);
        return next;
    }

    /// <summary>Tells of a hero for whom these were the last shards that he had still needed.</summary>
    public static void TellWhoCanJoin(Dictionary<string, int> shards)
    {
        if (shards.Count == 0 || DBHelper.GetAllPlayersHeroModels().Find(IsNowReady) is not { } hero) return;

        Toast.Show(Texts.Of("Hero/can_join", hero.GetName()), SecondsToRead);

        bool IsNowReady(HeroModel hero) =>
            !hero.m_IsUnlock && shards.TryGetValue(hero.m_NameCode, out int found)
            && OfflineLogic.CheckLevelUpStatus(hero) is { can_upgrade: true } status && status.current_shard - found < status.shard_require;
    }

    static async Task FlyHome(BaseRewardData reward, Vector2 from, bool goesOn)
    {
        CountFXManager.ShowFXCountRewards(BaseRewardData.GetListItemRewardData(reward, RewardResultType.Converted), from);
        if (goesOn) await Later.RealSeconds(CountFXManager.SecondsToLand);
    }

    [OnReset]
    static void Reset() => s_Last = Task.CompletedTask;
}
