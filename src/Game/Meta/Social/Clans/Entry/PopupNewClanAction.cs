using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The door of the clans for a player who has none: found one, or find one.</summary>
public sealed class PopupNewClanAction : ClanPopup<PopupNewClanAction>
{
    public void OnClickCreateClan() => DoCreateClan().Forget("Founding a clan");

    public void OnClickJoinClan() => DoJoinClan().Forget("Looking for a clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnJoinClanSuccessful, Hide);
    }

    async Task DoCreateClan()
    {
        if (await IsOnline()) PopupCreateClan.Open();
    }

    static async Task DoJoinClan()
    {
        if (await ServerClock.IsKnown()) PopupJoinClan.Open();
    }
}
