using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The door of the clans for a player who has none: found one, or find one.</summary>
public sealed class PopupNewClanAction : ClanPopup<PopupNewClanAction>
{
    ChatCarrier? m_OwnLine;

    static ClanChatSocketManager Line => ClanChatSocketManager.getInstance();

    public override Action Return => () => Open();

    public void OnClickCreateClan() => DoCreateClan().Forget("Founding a clan");

    public void OnClickJoinClan() => DoJoinClan().Forget("Looking for a clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnJoinClanSuccessful, Hide);
    }

    protected override void OnEnable()
    {
        Line.Init();
        m_OwnLine = Line.Manager;
    }

    // After a join the clan's home may have a line of its own already.
    protected override void OnDisable()
    {
        if (ClanChatSocketManager.HasInstance && Line.Manager == m_OwnLine) Line.Disconnect();
        m_OwnLine = null;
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
