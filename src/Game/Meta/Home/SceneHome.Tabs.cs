using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// The five tabs, the doors and their badges.
public sealed partial class SceneHome
{
    /// <summary>The tabs, from left to right.</summary>
    public enum HomeSubScreen { None = -1, Shop, Loadout, Battle, Challenge, Talent }

    [Child] UIBottomHome panelBottom = null!;
    [Child] DoorYard panelBattle = null!;
    [Child] SceneObject? panelShop = null;
    [Child] SceneObject? panelEquipment = null;
    [Child] SceneObject? panelTrials = null;
    [Child] SceneObject? panelEvolve = null;

    public HomeSubScreen m_CurHomeSubScreen { get; private set; } = HomeSubScreen.None;

    /// <summary>Whether the hub has been built.</summary>
    public bool FirstLoad { get; private set; }

    bool IsTabMenuBlocked => panelBottom.Object.Get<Group>() is { TakesPointer: false };

    /// <summary>What a tab's door does; its gate has been asked by then.</summary>
    public void OpenTab(HomeSubScreen tab)
    {
        if (tab == m_CurHomeSubScreen) return;

        m_Detour = null;
        m_CurHomeSubScreen = tab;
        SceneObject?[] panels = [panelShop, panelEquipment, panelBattle.Object, panelTrials, panelEvolve];
        for (int index = 0; index < panels.Length; index++) panels[index]?.SetActive(index == (int)tab);
        panelBottom.OnClickTab((int)tab);
        CheckGameFeaturesUnlockStatus();
    }

    /// <summary>Keeps the player on his tab, as while an upgrade runs.</summary>
    public void SetBlockTabMenu(bool is_block) => panelBottom.Object.GetOrAdd<Group>().TakesPointer = !is_block;

    public void CheckShowShop(ShopCategory shop_category) => ShopDoor.OnClickShop(shop_category);

    /// <summary>Brings doors, locks, badges and the start button up to date. Called after a change, never by the frame.</summary>
    public void CheckGameFeaturesUnlockStatus()
    {
        offerMgr.Refresh();
        foreach (var tab in panelBottom.listBtn) tab.Door.Refresh();
        panelBattle.Refresh();
        UIHeader.getInstance().UpdateUI();
        ShowSide();
    }

    /// <summary>Where an announced feature's picture flies to, if anywhere.</summary>
    public Rect? DoorOf(GameFeature feature) => HomeDoors.Of(feature) is { Name.Length: > 0 } door
        ? panelBattle.MakeRoomFor(door.Name) ?? Object.FindBelow(door.Name)?.Get<Rect>()
        : null;

    internal void ShowBattleTab()
    {
        ShowHero();
        ScheduleCheck();
    }

    void FurnishDoors()
    {
        foreach (var (tab, door) in panelBottom.listBtn.Zip(HomeDoors.Tabs))
        {
            tab.Door.SetDoor(door);

            // The tabs lie below the button that takes a prize, and whoever hammers that is to stay where he is.
            tab.Get<Button>()?.Matters = true;
        }
        panelBattle.Furnish();
        CountFXManager.getInstance().Bag = panelBottom.listBtn[(int)HomeSubScreen.Loadout].Icon;
    }
}
