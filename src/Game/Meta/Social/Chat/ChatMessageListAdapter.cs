namespace Gildrun.Meta.Social;

/// <summary>The lines of the clan's chat, each as high as its words.</summary>
public sealed class ChatMessageListAdapter : ListAdapter<ChatMessageItemModel, ClanChatPrefab>
{
    public void ScrollToEnd()
    {
        if (Data.Count > 0) List.ScrollTo(Data.Count - 1, 0.5f, 0.5f);
    }

    protected override void Bind(ClanChatPrefab cell, ChatMessageItemModel model) => cell.UpdateFromModel(model);
}

/// <summary>The latest lines, one below the other, in the clan's home.</summary>
public sealed class ChatNoticeListAdapter : ListAdapter<ChatMessageItemModel, ChatNotice>
{
    public string userColor = ClanChatPrefab.NameColor;

    public void ScrollToEnd()
    {
        if (Data.Count > 0) List.ScrollTo(Data.Count - 1, 0.5f, 0.5f);
    }

    protected override void Bind(ChatNotice cell, ChatMessageItemModel model) => cell.Show(model, userColor);
}

/// <summary>One line of the feed.</summary>
public sealed class ChatNotice : Component
{
    [Child] Label Time = null!;
    [Child] Label Text = null!;

    public void Show(ChatMessageItemModel model, string userColor)
    {
        Time.Text = model.Moment;
        Text.Text = model.Brief(userColor);
    }
}
