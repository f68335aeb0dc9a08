using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The lines of the clan's chat, each as high as its words.</summary>
public sealed class ChatMessageListAdapter : ListAdapter<ChatMessageItemModel, ClanChatPrefab>
{
    protected override void Bind(ClanChatPrefab cell, ChatMessageItemModel model) => cell.UpdateFromModel(model);
}

/// <summary>The latest lines, one below the other, in the clan's home.</summary>
public sealed class ChatNoticeListAdapter : ListAdapter<ChatMessageItemModel, ChatNotice>
{
    protected override void Bind(ChatNotice cell, ChatMessageItemModel model) => cell.Show(model);
}

/// <summary>One line of the feed.</summary>
public sealed class ChatNotice : Component
{
    [Child] Avatar m_Avatar = null!;
    [Child] Label Time = null!;
    [Child] Label Text = null!;

    public void Show(ChatMessageItemModel model)
    {
        m_Avatar.LoadAvatar(model.avatar);
        Time.Text = model.Moment;
        Text.Text = model.Brief();
    }
}
