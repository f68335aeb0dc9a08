using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>One stop on the world map, with the path that leads up to it. Islands stand left and right in turn.</summary>
public sealed class ItemWorldAct : Component
{
    const float IslandX = 150, WordsX = -158, CurrentScale = 1.16f;

    static readonly Color s_Walked = Color.FromHex(0xffd84a), s_Ahead = Color.FromHex(0xeef6ff);

    [Child] ItemWorld m_World = null!;
    [Child] Rect m_Island = null!;
    [Child] Rect m_Words = null!;
    [Child] SceneObject m_Path = null!;
    [Child] SceneObject m_Glow = null!;
    [Child] SceneObject m_TrailEnd = null!;
    [Child] SceneObject[] m_WhileOpen = [];
    [Child] SceneObject[] m_WhileLocked = [];
    [Child] Label txtLockMsg = null!;
    [Child] Button m_BtnEnter = null!;
    [Child] CountBadge m_ChestBadge = null!;

    /// <summary>Shows a world, or with none the end of the trail, as the stop of that number.</summary>
    public void SetWorld(int number, DBWorldConfig? world)
    {
        float side = number % 2 == 1 ? 1 : -1;
        bool isOpen = world is not null && DBHelper.CanPlayWorld(number);
        m_Path.SetActive(number > 1);
        m_Path.LocalScale = new(side, 1);
        foreach (var dot in m_Path.GetAllInChildren<Drawable>()) dot.Color = isOpen ? s_Walked : s_Ahead;
        m_TrailEnd.SetActive(world is null);
        m_World.Object.SetActive(world is not null);
        if (world is null) return;

        bool isCurrent = number == UserData.GetCurWorldID();
        m_Island.X = side * IslandX;
        m_Words.X = side * WordsX;
        m_Island.Object.LocalScale = new(isCurrent ? CurrentScale : 1);
        m_Glow.SetActive(isCurrent);
        m_World.SetWorld(world);
        m_World.ShowLock(!isOpen);
        foreach (var part in m_WhileOpen) part.SetActive(isOpen);
        foreach (var part in m_WhileLocked) part.SetActive(!isOpen);
        txtLockMsg.SetTerm("Home/world_clear_first", number - 1);
        ShowEnter(isCurrent);
        m_ChestBadge.SetCount(WorldUtils.CountGifts(world));
    }

    /// <summary>The way on is the one large green button of the map.</summary>
    void ShowEnter(bool isCurrent)
    {
        m_BtnEnter.Look = isCurrent ? "go" : "calm";
        m_BtnEnter.Shape = isCurrent ? "m" : "s";
        m_BtnEnter.Caption?.Lettering = isCurrent ? "button-m" : "button-s";
    }

    public void OnClickWorld()
    {
        if (m_World.m_WorldConfig is { } world) SceneWorld.OnStartWorld(world);
    }

    public void OnClickChest()
    {
        if (m_World.m_WorldConfig is { } world) PopupWorldAchievement.getInstance().Show(world);
    }
}
