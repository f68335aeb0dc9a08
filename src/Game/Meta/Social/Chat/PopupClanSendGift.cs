/*
 * Lets the player pick up to m_MaxItemSend pieces of unworn gear and offer them to the clan. Show
 * empties the selection and builds the list; each click toggles a piece in listSelectedEquipments,
 * from which StatusOf derives the state of the cells. DoSend checks the connection and asks for
 * confirmation before OnSendGift makes the offers. Pieces are matched by m_Uid throughout.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Offers spare gear to the clan.</summary>
public sealed class PopupClanSendGift : OneClanPopup<PopupClanSendGift>
{
    const int UsualMost = 4;

    [Child] RecyclingList m_Grid = null!;
    [Child] SceneObject btnGift = null!;
    [Child] SceneObject m_Nothing = null!;
    [Child] Label m_Hint = null!;

    readonly List<EquipmentModel> listSelectedEquipments = [];
    List<EquipmentModel> m_ListEquipmentToSelect = [];
    int m_MaxItemSend = UsualMost;

    public override void Show()
    {
        base.Show();
        listSelectedEquipments.Clear();
        var worn = DBHelper.GetPlayerEquipment();
        // Highest rarity comes first, then spare pieces before others, then the lowest level.
        m_ListEquipmentToSelect = [.. EquipmentUtils.MarkSpare(DBHelper.GetListPlayerEquipmentItems())
            .Where(gear => !HeroUtils.IsEquipped(gear.m_Uid, worn))
            .OrderByDescending(gear => gear.m_Rarity)
            .ThenByDescending(gear => gear.m_IsSpare)
            .ThenBy(gear => gear.m_Level)];
        m_Nothing.SetActive(m_ListEquipmentToSelect.Count == 0);
        m_Grid.SetItems<ItemSelectWrapper, EquipmentModel>(m_ListEquipmentToSelect, Bind);
        ShowButton();
    }

    public void OnClickSend() => DoSend().Forget("Offering gear to the clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        m_MaxItemSend = DBHelper.GetConfigInt("clan_max_gift_send", UsualMost);
        m_Hint.SetTerm("Clan/gift_choose", m_MaxItemSend);
    }

    void Bind(ItemSelectWrapper cell, EquipmentModel gear)
    {
        cell.SetItem(gear);
        cell.SetStatus(StatusOf(gear));
        cell.ActionClick = OnSelectItem;
    }

    ItemFuseStatus StatusOf(EquipmentModel gear)
    {
        // Picked pieces are tested before the limit, so they can still be unpicked when it is
        // reached. With a limit of 4 and 4 picked, those four are OnCheck and all others OnLock.
        if (listSelectedEquipments.Exists(picked => picked.m_Uid == gear.m_Uid)) return ItemFuseStatus.OnCheck;
        return listSelectedEquipments.Count < m_MaxItemSend ? ItemFuseStatus.Default : ItemFuseStatus.OnLock;
    }

    void OnSelectItem(EquipmentModel gear)
    {
        if (StatusOf(gear) == ItemFuseStatus.OnLock)
        {
            Toast.Show(m_Hint.Text);
            return;
        }
        // RemoveAll returning 0 means the piece was not picked yet, so the click adds it;
        // otherwise the click has just removed it.
        if (listSelectedEquipments.RemoveAll(picked => picked.m_Uid == gear.m_Uid) == 0) listSelectedEquipments.Add(gear);
        // Reaching or leaving the limit changes the status of unpicked cells too, so rebinding the
        // clicked one would not do.
        m_Grid.Rebind();
        ShowButton();
    }

    void ShowButton()
    {
        btnGift.SetActive(listSelectedEquipments.Count > 0);
        m_Hint.SetActive(listSelectedEquipments.Count == 0 && m_ListEquipmentToSelect.Count > 0);
    }

    async Task DoSend()
    {
        if (listSelectedEquipments.Count == 0 || !await IsOnline()) return;

        var given = listSelectedEquipments.ConvertAll(gear => Possession.Of(gear, worn: []));
        bool isMeant = await Farewell.AskAsync(given, Texts.Of("Clan/clan_confirm_send_gift"), Texts.Of("Friend/send_gift"));
        // The popup may have closed while the question was open; then nothing is offered.
        if (isMeant && IsShowing()) OnSendGift();
    }

    // What does not go out stays in the bag.
    void OnSendGift()
    {
        // The filter does the work: Offer runs once per picked piece, and only those for which it
        // returns true are handed to GiveToClan.
        var sent = listSelectedEquipments.FindAll(gear => ClanGifts.Offer(OfflineLogic.OfferOf(m_ClanID, gear)));
        if (sent.Count > 0) OfflineLogic.GiveToClan(m_ClanID, sent);
        Hide();
    }
}
