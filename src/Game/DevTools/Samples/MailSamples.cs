using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.DevTools;

sealed class MailSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupMailbox>() with { PrepareOnline = FetchAndReadOne },
        Of<PopupMailbox>() with { Variant = "Empty" },
        Letter(id: 1),
        Letter(id: 1) with { Variant = "Claimed", Prepare = () => MailUtils.SetMailRewardReceive(1) },
        Letter(id: 2) with { World = 12, Variant = "Invitation" },
        Letter(id: 2) with { World = 12, Variant = "Invited", Prepare = () => DBHelper.GetPlayer()!.referral_by = "TOWNBELL" },
        Of<PopupMailContent>(popup => popup.Show(ChestsLeft)) with { World = 12, Variant = "Chests" },
        Letter(id: 4) with { Variant = "Notice" },
    ];

    static DBMail ChestsLeft => new()
    {
        id = 9,
        email_type = DBMail.GiftType,
        title = Texts.Of("Mail/clan_chests_title"),
        content = Texts.Of("Mail/clan_chests_msg"),
        expire_time = Clock.UtcNow.AddDays(60),
        gift = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(
            DBHelper.GetList<DBClanBattleReward>().Take(7).SelectMany(chest => chest.rewards)),
    };

    static Task Fetch() => APIService.Awaited<V2_GetMailResponse>(APIHelper.GetMail);

    static async Task FetchAndReadOne()
    {
        await Fetch();
        MailUtils.SetMailRead(2);
    }

    Sample Letter(int id) => Of<PopupMailContent>(popup => popup.Show(DBHelper.GetList<DBMail>().First(mail => mail.id == id)))
        with
    { PrepareOnline = Fetch };
}
