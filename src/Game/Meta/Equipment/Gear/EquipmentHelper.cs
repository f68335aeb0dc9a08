/*
 * Carries a click on a piece through its page to the change that the player chooses there.
 * ClickEquipment finds the stored piece by its uid, and OpenPage awaits the page's answer and
 * branches on it. Changes of wear go through OfflineLogic to ShowWorn; taking apart goes through
 * DoScap, whose Back answer leads round to ClickEquipment again. The entry points that return void
 * start their tasks without awaiting them, so callers go on before the player has answered.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What follows a click on one of the player's pieces: its page, and then whatever he chose there.</summary>
public static class EquipmentHelper
{
    public static void ClickEquipment(EquipmentModel? gear, bool isEquipped)
    {
        // The page gets the stored piece that the uid leads to, not the caller's copy, and nothing
        // opens when the lookup finds none.
        if (DBHelper.GetPlayerEquipmentItemByUid(gear?.m_Uid) is { } stored) OpenPage(stored, isEquipped).Forget("The page of a piece");
    }

    /// <summary>Goes straight to the question of how a piece is to be taken apart.</summary>
    public static void TakeApart(EquipmentModel gear) => AskToScrap(gear).Forget("Taking a piece apart");

    public static void DoEquip(EquipmentModel gear) => ShowWorn(OfflineLogic.DoEquip(gear));

    public static void DoEquipBest() => ShowWorn(OfflineLogic.DoEquipBest());

    public static void DoUnEquip(EquipmentModel gear) => ShowWorn(OfflineLogic.DoUnEquip(gear));

    /// <summary>Asks how the piece is to be taken apart, does so and shows what came back. Answers the player's choice.</summary>
    public static async Task<ScrapType> DoScap(EquipmentModel model)
    {
        if (DBHelper.GetPlayerEquipmentItemByUid(model.m_Uid) is not { } gear) return ScrapType.None;

        var way = await PopupEquipmentScrap.OpenAsync(gear);
        // This leans on the order of ScrapType: a value below scrap goes back to the caller with
        // nothing changed. From scrap upwards, whatever is neither scrap nor leveldown lands in
        // the downgrade arm below, so a new value needs its own arm.
        if (way < ScrapType.scrap) return way;

        BaseResponse answer = way switch
        {
            ScrapType.scrap => OfflineLogic.DoScrap(gear),
            ScrapType.leveldown => OfflineLogic.DoLevelDownEquipment(gear),
            _ => OfflineLogic.DoDowngradeEquipment(gear),
        };
        await Claiming.Show(answer, changed: () =>
        {
            SoundConfig.getInstance().PlaySoundUpgradeEquipment();
            Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT);
            Messages.Post(GameEvent.EVENT_RELOAD_MATERIAL);
            LogChange($"{way}", gear);
        });
        return way;
    }

    internal static void LogChange(string kind, EquipmentModel gear) => LogChange(kind, gear.m_NameCode, gear.m_Level, gear.m_Rarity);

    internal static void LogChange(string kind, string nameCode, int level, int rarity) => QLGameLog.LogEvent(QLGameLogCode.item_upgrade,
        ("upgrade_type", kind), ("item_name", nameCode), ("item_level", level), ("item_rarity", rarity));

    static async Task AskToScrap(EquipmentModel gear)
    {
        using var hold = SceneHome.HoldPopups();
        await DoScap(gear);
    }

    static async Task OpenPage(EquipmentModel gear, bool isEquipped)
    {
        // The hold lasts until this method ends, so it also covers the scrap question and the
        // results shown after it.
        using var hold = SceneHome.HoldPopups();
        switch (await PopupEquipmentDetail.OpenAsync(gear, isEquipped))
        {
            case PopupEquipmentAction.None: Messages.Post(GameEvent.EVENT_POPUP_DETAIL_CLOSE); break;
            case PopupEquipmentAction.Equip: DoEquip(gear); break;
            case PopupEquipmentAction.UnEquip: DoUnEquip(gear); break;
            case PopupEquipmentAction.Scrap:
                // Back reopens the page. The new OpenPage takes its own hold before its first
                // await, and thus before this one is released.
                if (await DoScap(gear) == ScrapType.Back) ClickEquipment(gear, isEquipped);
                break;
        }
    }

    internal static void ShowWorn(BaseResponse answer) =>
        Claiming.Show(answer, changed: () => Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT)).Forget("Changing what is worn");
}
