/*
 * Lists the popups for signing in, for accounts and for choosing between two saved games, each
 * with made-up content. Samples of the same popup are told apart by their Variant. WhichStays
 * builds the choice between the games, and Deleting builds on it to reach the question that
 * follows.
 */
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class AccountSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupLoginSelect>(popup => popup.Show(_ => { })),
        Of<PopupLoginSelect>(popup => popup.Show(_ => { })) with { Variant = "InBattle", InBattle = true },
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.SignIn).Forget()),
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.Create).Forget()) with { Variant = "New" },
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.Recover).Forget()) with { Variant = "Recover" },
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.Renew).Forget()) with { Variant = "Renew" },
        WhichStays("Settings/link_conflict_desc"),
        WhichStays("Settings/gone_apart_desc", isOnePlayers: true) with { Variant = "Apart" },
        Deleting(popup => popup.OnClickOverrideServer()) with { Variant = "Game" },
        Deleting(popup => popup.OnClickSyncServer()) with { Variant = "Lesser" },
    ];

    /// <summary>The question after one of the two was chosen.</summary>
    Sample Deleting(Action<PopupLinkFB> choose)
    {
        // Serves only to be opened first; the sample itself is the PopupGiveUp that the choice
        // leads to.
        var choice = WhichStays("Settings/gone_apart_desc", isOnePlayers: true);
        return Of<PopupGiveUp>(() =>
        {
            // The choice must be open before the next line, which presses one of its buttons
            // through getInstance.
            choice.Open();
            choose(PopupLinkFB.getInstance());
        }) with
        { World = choice.World };
    }

    /// <summary>
    /// The other game was played 320 seconds before the sample is opened, reckoned from the current
    /// time, so its age looks the same on any day. The answer is ignored.
    /// </summary>
    Sample WhichStays(string reason, bool isOnePlayers = false) =>
        Of<PopupLinkFB>(popup => popup.Show(
            new LinkFBInfo
            {
                slevel = 31,
                sruby = 620,
                gold = 24_860,
                played_at = (long)MyUtils.GetCurrentTimeInSeconds() - 320,
                isOnePlayers = isOnePlayers,
                clans = 1,
                url_avatar = "tiger",
                name = "Quillwort",
                reason = Texts.Of(reason),
            },
            _ => { })) with
        { World = 8 };
}
