using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Gear that the player gives to his clan, over a line that may break at any moment.</summary>
public sealed class ClanOfferTests : ClanTest
{
    [Theory]
    [InlineData("offer", false)]
    [InlineData("offer", true)]
    [InlineData("answer", false)]
    public void APieceThatHasLeftTheBagIsInTheChatOnce(string lost, bool isKilled)
    {
        Begin();
        int clan = Join();
        VisitClan();
        var piece = DBHelper.GetListPlayerEquipmentItems().First(gear => !HeroUtils.IsEquipped(gear.m_Uid, DBHelper.GetPlayerEquipment()));
        ClanChatSocketManager.getInstance().Manager!.Replied = (_, _) => { };
        if (lost == "answer") Assert.True(ClanGifts.Offer(OfflineLogic.OfferOf(clan, piece)));
        OfflineLogic.GiveToClan(clan, [piece]);
        Seconds(1);
        Assert.DoesNotContain(DBHelper.GetList<DBPlayerEquipmentItem>(), row => row.uid == piece.m_Uid);

        if (isKilled) Restart();
        else Arrive();
        VisitClan();
        Seconds(3);
        Assert.Empty(Clan.offered_gifts);
        Press("btnChat");
        Seconds(1);
        Assert.Single(PopupManager.Top!.Object.GetInChildren<ChatMessageListAdapter>()!.Data, line => line.Gift?.item_id == piece.m_Uid);
    }

    [Fact]
    public void WhoEndsHisClanHearsThatGiftsGoBackOnlyWhenSomeAreLeft()
    {
        Begin();
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        Press("btnClan");
        string? before = Question();
        var piece = DBHelper.GetListPlayerEquipmentItems().First(gear => !HeroUtils.IsEquipped(gear.m_Uid, DBHelper.GetPlayerEquipment()));
        Assert.True(ClanGifts.Offer(OfflineLogic.OfferOf(clan, piece)));
        Seconds(1);
        Assert.Equal($"{before} {Texts.Of("Clan/ask_gifts")}", Question());

        static string? Question()
        {
            Press("btnLeave");
            string? question = PopupGiveUp.instance?.Message;
            Escape();
            return question;
        }
    }
}
