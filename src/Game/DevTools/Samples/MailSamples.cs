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
        Letter(id: 4) with { Variant = "Notice" },
    ];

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
