using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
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
        SoundConfig.getInstance().PlaySoundRefuse();
        int missing = int.CreateSaturating(deal.Missing);
        var price = deal.Price;
        ErrorPresenter.Present(price.Item switch
        {
            RewardType.gold => new ErrorNotice.BuyGold(missing, result =>
            {
                if (result is BuyGoldResult.Ruby or BuyGoldResult.Ads) obtained?.Invoke();
            }),
            RewardType.ruby => new ErrorNotice.BuyRuby(missing, IsInBattle, obtained),
            _ => new ErrorNotice.NotEnough(price.Item, int.CreateSaturating(price.Amount), () => obtained?.Invoke(), price.Code),
        });
    }

    internal static void Answer(ErrorNotice notice)
    {
        // The second click of a double click does not cover what the first has bought.
        if (Clock.RealTime < Claiming.SucceededAt + Pointing.SecondsOfDouble) return;

        if (notice is ErrorNotice.BuyGold gold) PopupBuyGold.getInstance().Show(gold.Needed, gold.Done);
        else if (notice is ErrorNotice.BuyRuby ruby) PopupBuyRuby.getInstance().Show(ruby.Needed, ruby.InGame, ruby.Done);
        else if (notice is ErrorNotice.NotEnough item) Answer(item);
    }

    static void Answer(ErrorNotice.NotEnough item)
    {
        if (item.Resource == RewardType.stamina) PopupStamina.getInstance().Show("not_enough", item.Obtained);
        else if (item.Resource == RewardType.arena_token) Tell("Arena/not_enough_arena_token");
        else if (item.Resource == RewardType.clan_token) Tell("Clan/not_enough_clan_token");
        else PopupNotEnoughResource.getInstance().Show(item.Needed, item.Resource, onGoTo: null, item.Obtained, item.Code);
    }

    static void Tell(string term) => PopupMessage.Show(Texts.Of(term), Texts.Of("Shop/not_enough"));
}
