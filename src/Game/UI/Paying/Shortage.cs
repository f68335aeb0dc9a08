using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.UI;

/// <summary>The one place that answers when the player holds too little, whether a screen noticed it or a rule.</summary>
public static class Shortage
{
    internal static bool IsInBattle => Scenes.Root?.Get<InGameBase>() is not null;

    /// <param name="deal">With the whole price, not the missing part.</param>
    /// <param name="obtained">Called when the player may have got what was missing; the caller checks again.</param>
    public static void Show(Deal deal, Action? obtained = null)
    {
        int missing = int.CreateSaturating(deal.Missing);
        var price = deal.Price;
        ErrorPresenter.Present(price.Item switch
        {
            RewardType.gold => new ErrorNotice.BuyGold(missing, result =>
            {
                if (result != BuyGoldResult.Cancel) obtained?.Invoke();
            }),
            RewardType.ruby => new ErrorNotice.BuyRuby(missing, IsInBattle, obtained),
            _ => new ErrorNotice.NotEnough(price.Item, int.CreateSaturating(price.Amount), () => obtained?.Invoke(), price.Code),
        });
    }

    internal static void Answer(ErrorNotice.BuyGold gold) =>
        Tell(ErrorMgr.getErrorCodeString(ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD), () => gold.Done?.Invoke(BuyGoldResult.Cancel));

    internal static void Answer(ErrorNotice.BuyRuby ruby) => Tell(ErrorMgr.getErrorCodeString(ErrorCode.RUBY_NOT_ENOUGH), ruby.Done);

    internal static void Answer(ErrorNotice.NotEnough item)
    {
        if (item.Resource == RewardType.stamina) PopupStamina.getInstance().Show("not_enough", item.Obtained);
        else Tell(Describe(item), null);
    }

    static string Describe(ErrorNotice.NotEnough item) => item.Resource switch
    {
        RewardType.rune => ErrorMgr.getErrorCodeString(ErrorCode.UPGRADE_NOT_ENOUGH_RUNE),
        RewardType.arena_token => Texts.Of("Arena/not_enough_arena_token"),
        RewardType.clan_token => Texts.Of("Clan/not_enough_clan_token"),
        _ => Texts.Of("Shop/not_enough_of", Price.Of(item.Resource, item.Needed, item.Code).ToReward().GetRewardName(), item.Needed),
    };

    static void Tell(string text, Action? ok) => PopupMessage.Show(text, Texts.Of("Shop/not_enough"), onClickMiddle: ok);
}
