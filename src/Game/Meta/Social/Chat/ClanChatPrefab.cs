/*
 * Draws one chat line into a cell that can be given another model later, so each binding sets or
 * hides the parts anew. UpdateFromModel chooses between notice and line by the type, and the side
 * by whose line it is; ShowGift then fills in the gear. ReceiveEquip hands the request to
 * ClanGifts and draws the gift again from the stored model.
 */
using Gildrun.Core;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A line of the chat: somebody's words, a piece of gear to take, or a notice. The player's own stand on the right.</summary>
public sealed class ClanChatPrefab : Component
{
    [Child] Label timeText = null!;
    [Child] Label text = null!;
    [Child] Label noticeText = null!;
    [Child] SceneObject m_Notice = null!;
    [Child] SceneObject m_Line = null!;
    [Child] Avatar leftAvatar = null!;
    [Child] Avatar rightAvatar = null!;
    [Child] Image m_Bubble = null!;
    [Child] SceneObject giftContainer = null!;
    [Child] ItemSelectWrapper item = null!;
    [Child] Button m_BtnTake = null!;
    [Child] SceneObject m_Taken = null!;

    ChatMessageItemModel? m_Model;

    public void UpdateFromModel(ChatMessageItemModel model)
    {
        m_Model = model;
        bool isNotice = model.type == ClanChatType.notif;
        m_Notice.SetActive(isNotice);
        m_Line.SetActive(!isNotice);
        if (isNotice) noticeText.Text = model.Notice();
        Get<Engine.Column>()?.Align = isNotice ? Anchor.Top : model.IsMine ? Anchor.TopRight : Anchor.TopLeft;

        timeText.Text = isNotice ? model.Moment : $"{Texts.PlayerName(model.username)} · {model.Moment}";
        leftAvatar.SetActive(!model.IsMine);
        rightAvatar.SetActive(model.IsMine);
        (model.IsMine ? rightAvatar : leftAvatar).LoadAvatar(model.avatar);
        m_Bubble.Picture = Assets.Load<Picture>(model.IsMine ? "Controls/bubble/own" : "Controls/bubble");
        text.SetActive(model.type == ClanChatType.text);
        text.Text = Markup.Neutral(model.Text);
        ShowGift(model);
    }

    public void ReceiveEquip()
    {
        // A press does nothing before the first binding, or on a line without a gift.
        if (m_Model is not { Gift: { } gift } model) return;

        ClanGifts.Ask(model.messageID, gift.name_code, gift.rarity, gift.level);
        // Ask may have noted the message as due, which changes the button's look, so the gift is
        // drawn again.
        ShowGift(model);
    }

    void ShowGift(ChatMessageItemModel model)
    {
        // Gear that PieceOf cannot describe gives null, and the gift part is then hidden.
        var gear = model is { type: ClanChatType.gift, Gift: { } gift } ? ClanGifts.PieceOf(gift.name_code, gift.rarity, gift.level) : null;
        giftContainer.SetActive(gear is not null);
        if (gear is null) return;

        item.SetItem(gear);
        item.SetStatus(model.gift_received ? ItemFuseStatus.OnCheck : ItemFuseStatus.Default);
        m_Taken.SetActive(model.gift_received);
        m_BtnTake.SetActive(!model.gift_received && !model.IsMine);
        // This changes only the look; while the answer is due, ClanGifts.Ask ignores a further
        // press.
        m_BtnTake.Look = ClanGifts.IsAsked(model.messageID) ? "off" : "claim";
    }
}
